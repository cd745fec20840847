import { environment } from '../../../environments/environment';
import { outsideSites } from '../navigation/outside-sites';

/** Of one of the school's own films. On a developer's machine one film stands for all. */
export const filmAddress = (content: string): string =>
  environment.env === 'local'
    ? `${location.origin}/media/video/large-mp4/freinage.mp4`
    : `${outsideSites.drive}/films/${content}.mp4`;
