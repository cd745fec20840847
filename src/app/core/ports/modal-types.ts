/** Their words stand in `shell/marketing-modal/notice-screens.ts`. */
export type NoticeType =
  | 'debugMode'
  | 'modalCgaac'
  | 'modalNotationLessons'
  | 'modalConsentPush'
  | 'modalTimeout'
  | 'modalStorage1'
  | 'modalStorage2'
  | 'modalStorage3'
  | 'modalStorage4'
  | 'modalOffline'
  | 'modal500'
  | 'modalImpayes'
  | 'modalLateAccount'
  | 'modalOtherAccount'
  | 'modalHasPaid'
  | 'modalReplay'
  | 'modalAchats';

/** Their words stand in `shell/marketing-modal/offer-screens.ts`. */
export type OfferType =
  | 'temp'
  | 'modalPackPermis'
  | 'modalPubEntrainenements'
  | 'modalPermisSerie'
  | 'modalSeriesGuest'
  | 'marketingRegister'
  | 'marketingRegular'
  | 'marketingRegularLivretZAZ'
  | 'marketingRegularOneHourOffres'
  | 'marketingZendesk'
  | 'marketingExamConduite'
  | 'oldMarketingRegular'
  | 'oldMarketingZendesk'
  | 'marketingExamCode'
  | 'registered'
  | 'premium'
  | 'drivingPack'
  | 'hourOnly';

/** Each has a component of its own, named in `shell/system-modals.ts`. */
export type WindowType =
  'critical' | 'versionUpdate' | 'unavaibleExternalContent' | 'sessionExpired' | 'iframe';

/**
 * The names that `Notices.modal` accepts. Because the three unions are joined here, a name added
 * to one of them is accepted there too, and any other literal is refused when compiling. The type
 * exists only at compile time: a string that arrives while the program runs has to be compared
 * with real values.
 */
export type ModalType = NoticeType | OfferType | WindowType;
