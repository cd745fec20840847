import type { NavigationService } from '../../../shell/navigation/navigation-service';
import type { Serie } from './serie';

/** Statistics tell the discovery series apart: their page views have a name of their own. */
export function nameVisit(navigation: NavigationService, serie: Serie | null | undefined): void {
  if (serie?.type !== 'Discovery' || !navigation.lastLink) return;
  navigation.lastLink = navigation.lastLink.replace('entrainements', 'discovery');
}
