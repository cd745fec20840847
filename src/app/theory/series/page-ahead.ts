/**
 * Route patterns that pages hand to fetchPage() before the student goes there.
 */
export const LAUNCH_PAGE = 'series/:type/:serieId/buffer';
export const RESULTS_PAGE = 'series/:type/:serieId/results/:sessionId';
export const PLAYER_PAGE = 'series/:type/:serieId/:questionIndex/:sessionId';
