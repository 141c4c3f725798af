export { PageList as default } from '../lib/page-list';
