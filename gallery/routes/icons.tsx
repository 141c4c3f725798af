export { IconsPage as default } from '../pages/icons';
