/*
 * Checks that slips in the name or the ending of a mail domain are corrected, and that correct,
 * unfamiliar or incomplete addresses get no proposal.
 */
import { MailcheckerService } from './mailchecker-service';

test.each([
  ['lea@gmial.com', 'lea@gmail.com'],
  ['lea@gmail.con', 'lea@gmail.com'],
  ['lea@gmail.fe', 'lea@gmail.fr'],
  ['Lea@hotmial.fr ', 'lea@hotmail.fr'],
  ['lea@ornage.fr', 'lea@orange.fr'],
  ['lea@wanado.fr', 'lea@wanadoo.fr'],
  ['lea@laposte.ner', 'lea@laposte.net'],
  ['lea@yaho.fr', 'lea@yahoo.fr'],
  ['lea@gmail.com', null],
  ['lea@sfr.fr', null],
  ['lea@bouyguestelecom.fr', null],
  ['lea@ecole.test', null],
  ['lea@mairie-lyon.fr', null],
  ['lea@menara.ma', null],
  ['lea@', null],
  ['', null],
])('%s is meant as %s', (typed, meant) => {
  // No proposal leaves `full` undefined; `?? null` makes it comparable with the table's null.
  expect(new MailcheckerService().checkeMail(typed)?.full ?? null).toBe(meant);
});
