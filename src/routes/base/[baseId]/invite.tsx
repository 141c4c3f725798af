import { screen } from '@/root/screen';

export default screen(() => import('@/workspace/people/invite-screen'), 'BaseInviteRoute');
