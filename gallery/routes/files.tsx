export { FilesPage as default } from '../pages/files';
