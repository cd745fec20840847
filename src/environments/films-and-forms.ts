import { environment } from './environment';
import { outsideSites } from './outside-sites';

const { drive, forms, videos } = outsideSites;

/** One of the school's own films. On a developer's machine one stands for all. */
export const filmAddress = (name: string): string =>
  environment.env === 'local'
    ? `${location.origin}/media/video/large-mp4/freinage.mp4`
    : `${drive}/films/${name}.mp4`;

export const drivingFilm = filmAddress('conduite');
/** About the training that a training account (CPF) pays. */
export const trainingFilm = `${videos}/embed/formation-cpf?autoplay=1`;
/** Helps to choose an offer. */
export const whichOfferFilm = `${videos}/embed/quelle-offre?autoplay=1`;
/** How to get a NEPH. */
export const nephFilm = `${videos}/embed/inscription-ants`;

export const registrationForm = `${forms}/inscription`;
/** Where an adviser's call is booked. */
export const callBackForm = `${forms}/rendez-vous-telephonique`;
