export { keptOptions } from './options/kept-options';
export { Screen } from './screen/screen';
export { AppScroller, type ScrollerOptions } from './scroll-bar/app-scroller';
export { AutocompleteComponent } from './lookup/autocomplete-component';
export { AutocompleteLocalComponent } from './lookup/autocomplete-local-component';
export { AutoFocus } from './scroll-bar/auto-focus';
export { BackPressed } from './back/back-pressed';
export { BlocErrorComponent } from './error/bloc-error-component';
export { BlocHeaderComponent, type BlocHeaderOptions } from './header/bloc-header-component';
export { BottomSheet } from './sheet/bottom-sheet';
export { CalendarComponent, type CalendarOptions } from './date-picker/calendar-component';
export { CardComponent, type CardOptions } from './cards/card-component';
export { CheckboxesSerieComponent } from './cards/checkboxes-serie-component';
export { closeOnBack } from './back/close-on-back';
export { CoursCardComponent } from './cards/plain-cards';
export { CustomRadioComponent, type CustomRadioOptions } from './radio/custom-radio-component';
export {
  ExpandResultsComponent,
  type ExpandResultsOptions,
} from './cards/expand-results-component';
export { FileField } from './file-field/file-field';
export { type ChosenFile, filesReady } from './file-field/chosen-file';
export { HoldFocus } from './dialog/hold-focus';
export { LoaderBarComponent, type LoaderBarOptions } from './loading/loader-bar-component';
export {
  LoadingButtonComponent,
  type LoadingButtonOptions,
} from './loading-button/loading-button-component';
export type { Candidate, LookupOptions, LookupService } from './lookup/lookup-options';
export { ModalComponent, type ModalOptions } from './modal/modal-component';
export { ModalErrorComponent, type ErrorModalProps } from './error/modal-error-component';
export { NoticeDialog } from './dialog/notice-dialog';
export { NotificationCardComponent } from './cards/plain-cards';
export { QrnAccordion } from './accordion/qrn-accordion';
export { QrnAccordionitem } from './accordion/qrn-accordionitem';
export { QrnAvatar } from './avatar/qrn-avatar';
export { QrnBannermessage } from './banner/qrn-bannermessage';
export { QrnButton, type ButtonData } from './button/qrn-button';
export { QrnCheckbox } from './checkbox/qrn-checkbox';
export { QrnChevrons } from './accordion/qrn-chevrons';
export { QrnField } from './field/qrn-field';
export { QrnIcon } from './icon/qrn-icon';
export { QrnImage } from './image/qrn-image';
export { QrnMinichips, type MinichipData } from './chip/qrn-minichips';
export { QrnModal, type DialogLink } from './dialog/qrn-modal';
export { QrnPicture } from './picture/qrn-picture';
export { QrnSelect, type SelectOption } from './select/qrn-select';
export { QrnText } from './text/qrn-text';
export { QrnTopNavigation } from './top-navigation/qrn-top-navigation';
export { RadialProgressComponent } from './gauge/radial-progress-component';
export { SceneComponent } from './scene/scene';
export { SimpleCardComponent } from './cards/plain-cards';
export { SliderDirective } from './slider/slider-directive';
export { SliderLocalDirective } from './slider/slider-local-directive';
export { SvgIconComponent } from './cards/svg-icon-component';
export { SwipeDirective } from './gestures/swipe-directive';
export { ToasterService } from './toast/toaster-service';
export { TooltipDirective } from './tooltip/tooltip-directive';
export type { UserTour, UserTourStep } from './tooltip/user-tour';
export { ZoomDirective } from './gestures/zoom-directive';
export { ChangeOriginalToPipe, FormatZazLessonPipe } from './pipes/course-content';
export { FormatPricesPipe, GroupByPipe } from './pipes/amounts-and-lists';
export { DateAsPipe, FrenchDatePipe, FrenchDatePipeCustom } from './pipes/french-dates';
