import { screen } from '@/root/screen';

export default screen(() => import('@/root/first-run'), 'WelcomeTourReplayScreen');
