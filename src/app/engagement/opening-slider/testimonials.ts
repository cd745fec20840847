/** Sample texts: the school puts its students' own words here. */
export const testimonials = [
  {
    title: 'Réserve des leçons de 6h à 23h, même les dimanches et jours fériés !',
    quote:
      'Toute l’équipe est à l’écoute et répond vite. Les créneaux sont pratiques, et j’ai gardé le même enseignant du début à la fin.',
    name: 'Camille',
    picture: 'alarm-clock',
    tag: 'temoignage_eleve1',
  },
  {
    title: 'Plus de 100 000 leçons notées 4,9/5',
    quote:
      'Une très bonne formation, avec un vrai suivi. On m’a accompagné tout du long, et le service client répond présent.',
    name: 'Yanis',
    picture: 'sports-medal',
    tag: 'temoignage_eleve2',
  },
  {
    title: 'L’auto-école préférée de ses élèves',
    quote:
      'Un service client au top : je me suis sentie bien accompagnée, et les enseignants sont très qualifiés.',
    name: 'Sarah',
    picture: 'trophy',
    tag: 'temoignage_eleve3',
  },
] as const;
