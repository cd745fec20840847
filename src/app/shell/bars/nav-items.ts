/*
 * Sorts a student into one of three audiences and holds the entries of the top bar and of the tabs
 * for each. NavState calls `audienceOf` with the current student and purchases, and the bars look
 * up their list with the result. The lists are fixed, and entries are shared between audiences, so
 * a change to one shows wherever it is used.
 */
import { ownsTraining, type Owned } from '../../core/student/owns-training';
import type { UserLifeCycle } from '../../core/student/user-life-cycle';

export interface TopItem {
  title: string;
  /** A page of ours, or a named link. */
  link: string;
  /**
   * Stays the same where audiences get different links: the guest's free theory page keeps "code",
   * and the login keeps "profil".
   */
  group: string;
}

export interface TabItem {
  title: string;
  /**
   * Must be the exact path of a route: the tab's address is a slash and this link, and NavState
   * finds the page to load ahead by comparing the two.
   */
  link: string;
  /** The active tab takes its filled drawing. */
  icon: string;
}

/** For whom the bars are: only a student past the registration is an owner. */
export type Audience = 'guest' | 'registered' | 'owner';

/** Null while it depends on purchases that have not come yet. */
export function audienceOf(
  lifeCycle: Pick<UserLifeCycle, 'isUserGuest' | 'isUserRegistered'>,
  owned: Owned,
  purchasesCame: boolean,
): Audience | null {
  if (lifeCycle.isUserGuest) return 'guest';
  if (lifeCycle.isUserRegistered) return 'registered';
  // Asked before `purchasesCame`, so a purchase that is already known shows the owner's bars
  // without waiting.
  if (ownsTraining(owned)) return 'owner';
  // NavState also passes true once it has waited long enough, so a load that never ends leads to
  // "registered" and not to empty bars.
  return purchasesCame ? 'registered' : null;
}

const home: TopItem = { title: 'Accueil', link: 'dashboard', group: 'dashboard' };
const theory: TopItem = { title: 'Code de la route', link: 'code', group: 'code' };
const licence: TopItem = { title: 'Permis de conduire', link: 'conduite', group: 'conduite' };
const driving: TopItem = { title: 'Conduite', link: 'conduite', group: 'conduite' };
const offers: TopItem = { title: 'Offres', link: 'offres', group: 'offres' };
const help: TopItem = { title: 'Aide', link: 'faq', group: 'faq' };
const profile: TopItem = { title: 'Profil', link: 'profil', group: 'profil' };
const freeTheory: TopItem = { ...theory, link: 'code-de-la-route-gratuit' };
const login: TopItem = { title: 'Se connecter', link: 'login', group: 'profil' };

export const topItems: Record<Audience, readonly TopItem[]> = {
  guest: [freeTheory, licence, offers, help, login],
  registered: [theory, licence, offers, help, profile],
  owner: [home, theory, driving, offers, help, profile],
};

const tab = (title: string, link: string, icon: string): TabItem => ({ title, link, icon });
const codeTab = tab('Code', 'code', 'TrafficSignal');
const lastTabs = [tab('Offres', 'offres', 'Tag'), tab('Profil', 'profil', 'User')];
/**
 * Guests and registered students share these tabs; an owner gets "Accueil" in front and "Conduite"
 * for "Permis".
 */
const visitorTabs = [codeTab, tab('Permis', 'conduite', 'SteeringWheel'), ...lastTabs];

export const tabItems: Record<Audience, readonly TabItem[]> = {
  guest: visitorTabs,
  registered: visitorTabs,
  owner: [
    tab('Accueil', 'dashboard', 'House'),
    codeTab,
    tab('Conduite', 'conduite', 'SteeringWheel'),
    ...lastTabs,
  ],
};
