/*
 * Looks up a fixed message by its code and hands back both together, as a row that can be shown or
 * logged.
 */
import { Service } from '@angular/core';

export interface ErrorRow {
  code: string;
  message: string;
}

const messages: Record<string, string | undefined> = {
  ME001: 'Auto Log Auth Service No param found in url',
  ME002: 'Validate Token Token Service error catched',
  ME003: 'Open Site Opener Service isSigned check failed',
  ME004: "Tu dois d'abord sélectionner un code postal avant de continuer",
  ME005: 'Postal code doit être rempli',
};

/** Messages by their code. */
@Service()
export class ErrorCatcherService {
  getRow(code: string): ErrorRow | null {
    // The table's type admits undefined, so an unknown code has to be handled: it gives null.
    const message = messages[code];
    return message ? { code, message } : null;
  }
}
