export { NoticesPage as default } from '../pages/notices';
