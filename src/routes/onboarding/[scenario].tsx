import { screen } from '@/root/screen';

export default screen(() => import('@/onboarding/form/scenario-form-screen'), 'ScenarioFormScreen');
