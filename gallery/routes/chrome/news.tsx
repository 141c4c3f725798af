export { ChromeNewsPage as default } from '../../pages/chrome/news';
