import { screen } from '@/root/screen';

export default screen(() => import('@/workspace/routines/routine-screen'), 'RoutineRoute');
