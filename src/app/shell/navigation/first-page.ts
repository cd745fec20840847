import { readSignInLink } from '../../core/student/sign-in-link';

/** Pages that only a signed-in student has. */
const needLogIn = [
  'profil',
  'documents',
  'achats',
  'edit-profil',
  'edit-email',
  'edit-password',
  'delete-account',
  'lecons',
  'dashboard',
  'series/erreurs',
  'series/examens',
  'series/thematiques',
  'notation',
  'impayes',
  'paiement-confirmation',
  'convocation',
  'mon-inscription-examen',
  'reservation-examen-code',
  'parrainage',
];

/**
 * Where the page of a link from outside leads: "stay" leaves it to whoever shows now,
 * "login" comes back to it after the sign-in, "open" goes through the rules for every link.
 */
export function firstPage(
  route: string,
  arrival: string,
  signedIn: boolean,
): 'stay' | 'login' | 'open' {
  const [path = ''] = route.split('?');
  if (path === 'splash' || readSignInLink(arrival)) return 'stay';
  return !signedIn && needLogIn.includes(path) ? 'login' : 'open';
}
