/*
 * Writes the e-mails that carry a personal link and hands them to the school's letter box. Both
 * letters get their link from linkTo, which stores a new one-time token for the account at each
 * call.
 */
import type { Account } from './accounts.ts';
import type { School } from './school.ts';
import { siteOrigin } from '../sites/origin.ts';
import { linkToken } from './tokens.ts';

function linkTo(school: School, account: Account, origin: string, page: string): string {
  // Puts both token and created_at in the query, encoded; useLinkToken refuses the token unless
  // created_at equals the stored text exactly.
  return `${siteOrigin(origin, 'ecole')}/${page}?${new URLSearchParams(linkToken(school, account))}`;
}

export function sendConfirmation(school: School, account: Account, origin: string): void {
  school.send({
    to: account.email,
    subject: 'Confirme ton adresse e-mail',
    text: `Bienvenue ${account.first_name ?? ''} ! Clique sur le lien pour confirmer ton adresse.`,
    link: linkTo(school, account, origin, 'confirmation'),
  });
}

export function sendPasswordReset(school: School, account: Account, origin: string): void {
  school.send({
    to: account.email,
    subject: 'Choisis un nouveau mot de passe',
    text: 'Clique sur le lien pour choisir un nouveau mot de passe. Il ne sert qu’une fois.',
    link: linkTo(school, account, origin, 'mot-de-passe'),
  });
}
