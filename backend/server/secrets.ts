/** Dummies for the signature of requests; the local build of the application uses the same two. */
export const SIGNING_KEY = '00112233445566778899aabbccddeeff00112233445566778899aabbccddeeff';
export const SIGNING_WORD = 'ecole-de-dev';
