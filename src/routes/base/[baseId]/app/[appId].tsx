import { screen } from '@/root/screen';

export default screen(() => import('@/app-builder/screen/app-screen'), 'AppScreen');
