export { WaitingModal } from '../../../ui/waiting/waiting-modal/waiting-modal';
