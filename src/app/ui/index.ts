// What is named here comes with the first page, used there or not: only small widgets that most
// pages draw. All others are imported from their own files.
export { keptOptions } from './options/kept-options';
export { Screen } from './screen/screen';
export { BackPressed } from './back/back-pressed';
export { BlocHeaderComponent, type BlocHeaderOptions } from './header/bloc-header-component';
export { closeOnBack } from './back/close-on-back';
export { HoldFocus } from './dialog/hold-focus';
export { ModalComponent, type ModalOptions } from './modal/modal-component';
export { NoticeDialog } from './dialog/notice-dialog';
export { QrnIcon } from './icon/qrn-icon';
export { QrnPicture } from './picture/qrn-picture';
export { RadialProgressComponent } from './gauge/radial-progress-component';
export { SceneComponent } from './scene/scene';
export { ToasterService } from './toast/toaster-service';
