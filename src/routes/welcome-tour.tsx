import { screen } from '@/root/screen';

export default screen(() => import('@/onboarding/tour/welcome-tour-replay-screen'), 'WelcomeTourReplayScreen');
