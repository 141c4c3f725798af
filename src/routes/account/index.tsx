import { screen } from '@/root/screen';

export default screen(() => import('@/workspace/account/account-screen'), 'AccountScreen');
