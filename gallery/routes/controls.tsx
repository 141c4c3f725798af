export { ControlsPage as default } from '../pages/controls';
