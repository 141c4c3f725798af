import { screen } from '@/root/screen';

export default screen(() => import('@/workspace/tree/tree-screen'), 'TreeScreen');
