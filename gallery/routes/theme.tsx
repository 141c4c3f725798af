export { ThemePage as default } from '../pages/theme';
