/** As the stores and the phones know the application. The tools that make its projects read this too. */
export const phoneApp = {
  id: 'fr.quorna.eleve',
  /** Its addresses under `/ul/` open the application. */
  linkHost: 'app.quorna.example',
};
