import { screen } from '@/root/screen';

export default screen(() => import('@/root/hosted-application'), 'WebRoute');
