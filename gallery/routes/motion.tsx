export { MotionPage as default } from '../pages/motion';
