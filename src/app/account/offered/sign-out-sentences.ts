/** While an account is closed; `loadingSentences` are for one that opens. */
export const signOutSentences = [
  'Extinction des feux',
  'Enclenchement du frein à main',
  'Ouverture des portières',
  'Mise au point mort',
  'Coupure du moteur',
  'Redressement du pare-soleil',
  'Rabattage des rétroviseurs',
  'Verrouillage des portières',
];
