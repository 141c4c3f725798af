export { ChromeAppPage as default } from '../../pages/chrome/app';
