export { AppPublishingPage as default } from '../pages/app-publishing';
