export { Waiting } from '../../ui/waiting/waiting';
