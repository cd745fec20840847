export interface MenuCard {
  text: string;
  /** What a tap on it does, or opens. */
  link: string;
  picture: string;
  tint: '' | 'sky' | 'butter' | 'mint' | 'grey';
  /** Stands out among the others. */
  marked?: true;
  on?: 'phone' | 'owner';
}

const cards: readonly MenuCard[] = [
  { text: 'Mes documents', link: 'documents', picture: 'page-facing-up', tint: 'sky' },
  { text: 'Mes achats', link: 'achats', picture: 'credit-card', tint: '' },
  { text: 'Mes réussites', link: 'reussites', picture: 'trophy', tint: 'butter' },
  { text: 'Parrainage', link: 'parrainage', picture: 'wrapped-gift', tint: 'mint', on: 'owner' },
  {
    text: "Évaluer l'application",
    link: 'evaluate',
    picture: 'star',
    tint: 'butter',
    marked: true,
    on: 'phone',
  },
  { text: 'Aide', link: 'aideProfil', picture: 'light-bulb', tint: 'sky', on: 'phone' },
  { text: 'Déconnexion', link: 'logout', picture: 'door', tint: 'grey' },
];

/** `isOwner`: of driving hours or a licence pack, which friends can be offered too. */
export const menuCards = (has: { isPhone: boolean; isOwner: boolean }): readonly MenuCard[] =>
  cards.filter(({ on }) => !on || (on === 'phone' ? has.isPhone : has.isOwner));
