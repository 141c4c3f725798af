export { SettingsScreen as default } from '@/workspace/settings/settings-screen';
