import { screen } from '@/root/screen';

export default screen(() => import('@/root/web-shell'), 'WebRoute');
