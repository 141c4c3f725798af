import { screen } from '@/root/screen';

export default screen(() => import('@/workspace/devices/devices-screen'), 'DevicesScreen');
