import { screen } from '@/root/screen';

export default screen(() => import('@/workspace/settings/settings-screen'), 'SettingsScreen');
