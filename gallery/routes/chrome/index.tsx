export { ChromeHomePage as default } from '../../pages/chrome/home';
