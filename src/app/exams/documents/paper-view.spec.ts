/*
 * Checks the card of a sent paper: the state it shows and what it allows for each type, which file
 * is the front, and how gender and birthday are written. The helper gives each paper two files
 * unless a test sets others.
 */
import {
  documentTypeDrivingLicense as LICENSE,
  documentTypeDrivingTheoryCertificate as PROOF,
  documentTypeRegistrationCertificate as NEPH,
  type OfficialPaper,
} from '../offered/official-paper';
import { paperView } from './paper-view';

/**
 * The files matter to the table below as well: a paper without any file address can't be deleted.
 */
const assets = { data: ['/first', '/second'].map((url) => ({ links: { url } })) };
const view = (fields: Partial<OfficialPaper>) => paperView({ assets, ...fields } as OfficialPaper);

describe('the card of a sent paper', () => {
  // The last three columns are the shown state, canEdit and canDelete. A waiting theory
  // certificate shows no state, yet can be deleted.
  it.each([
    [NEPH, 'accepted', 'Permis B', 'accepted', false, false],
    [NEPH, 'accepted', 'Permis A', 'accepted', true, false],
    [NEPH, 'to_validate', 'Permis A', 'waiting', false, false],
    [NEPH, 'other', 'Permis A', null, true, false],
    [PROOF, 'to_validate', undefined, null, false, true],
    [LICENSE, 'to_validate', 'Permis A', 'waiting', false, true],
    [LICENSE, 'accepted', 'Permis A', 'accepted', false, false],
  ])('%s, %s, %s', (type, state, categ_permis, shown, canEdit, canDelete) => {
    expect(view({ type, state, categ_permis })).toMatchObject({ state: shown, canEdit, canDelete });
  });

  it('finds the front of a licence in its second file', () => {
    expect(view({ type: LICENSE }).files).toEqual([
      { label: 'Voir le recto', url: '/second' },
      { label: 'Voir le verso', url: '/first' },
    ]);
  });

  // Both spellings of the gender and both notations of the date must end in the same two lines.
  it.each([
    ['m', '2001-02-14'],
    ['h', '14/02/2001'],
  ])('reads "%s" and %s as a man and his birthday', (gender, dob) => {
    const { details } = view({ type: NEPH, state: 'accepted', gender, dob });
    expect(Object.fromEntries(details)).toMatchObject({
      Sexe: 'Homme',
      'Date de naissance': '14/02/2001',
    });
  });
});
