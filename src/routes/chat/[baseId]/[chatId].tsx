import { screen } from '@/root/screens';

export default screen('ChatScreen');
