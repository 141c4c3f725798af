export { Index as default } from '@/home/index-screen';
