export { NotFoundScreen as default } from '@/shell/root/not-found-screen';
