export { ComposerPage as default } from '../pages/composer';
