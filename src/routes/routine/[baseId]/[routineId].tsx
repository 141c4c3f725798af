import { screen } from '@/root/screen';

export default screen(() => import('@/root/chat-screens'), 'RoutineRoute');
