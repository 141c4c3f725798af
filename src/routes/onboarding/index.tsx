import { screen } from '@/root/screen';

export default screen(() => import('@/onboarding/hub/onboarding-hub-screen'), 'OnboardingHubScreen');
