/** Why the button of a badge opens nothing. */
export const explanations = {
  nothing: null,
  noMistakes: {
    id: 'customModalNoErrors',
    title: 'Mes erreurs',
    lines: [
      "Tu n'as pas fait d'erreur... Bravo !",
      "Essaye d'autres modes d'entraînement et reviens plus tard.",
    ],
  },
  noLesson: {
    id: 'customModalNotation',
    title: 'En voiture !',
    lines: [
      'Pour débloquer cette réussite, réalise une leçon de conduite puis note ton enseignant.',
    ],
  },
};
