import { Service } from '@angular/core';
import { suggestMail, type MailSuggestion } from '../../platform/mail-check/mail-checker';

/** French providers, whatever their ending. */
const french = { secondLevel: ['orange', 'sfr', 'wanadoo', 'bouyguestelecom', 'laposte'] };

/** Proposes a correction for a mistyped e-mail address; its `full` is the whole address. */
@Service()
export class MailcheckerService {
  checkeMail(address: string): MailSuggestion | null {
    return suggestMail(address, french);
  }
}
