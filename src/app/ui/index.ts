// What is named here comes with the first page, used there or not: only small widgets that most
// pages draw. All others are imported from their own files.
export { keptOptions } from './options/kept-options';
export { Screen } from './screen/screen';
export { AppScroller, type ScrollerOptions } from './scroll-bar/app-scroller';
export { AutoFocus } from './scroll-bar/auto-focus';
export { BackPressed } from './back/back-pressed';
export { BlocErrorComponent } from './error/bloc-error-component';
export { BlocHeaderComponent, type BlocHeaderOptions } from './header/bloc-header-component';
export { closeOnBack } from './back/close-on-back';
export { HoldFocus } from './dialog/hold-focus';
export {
  LoadingButtonComponent,
  type LoadingButtonOptions,
} from './loading-button/loading-button-component';
export { ModalComponent, type ModalOptions } from './modal/modal-component';
export { NoticeDialog } from './dialog/notice-dialog';
export { QrnBannermessage } from './banner/qrn-bannermessage';
export { QrnButton, type ButtonData } from './button/qrn-button';
export { QrnIcon } from './icon/qrn-icon';
export { QrnImage } from './image/qrn-image';
export { QrnMinichips, type MinichipData } from './chip/qrn-minichips';
export { QrnPicture } from './picture/qrn-picture';
export { QrnText } from './text/qrn-text';
export { RadialProgressComponent } from './gauge/radial-progress-component';
export { SceneComponent } from './scene/scene';
export { ToasterService } from './toast/toaster-service';
