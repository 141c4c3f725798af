// A browser gets these in one file: they share what a chat is made of, from its composer on.
export { AppScreen } from '@/app-builder/screen/app-screen';
export { ChatBarLayer } from '@/chat/bar/chat-bar-layer';
export { ChatColumn } from '@/chat/bar/chat-column';
export { ChatRehearsal } from '@/chat/chat-rehearsal';
export { ChatScreen } from '@/chat/chat-screen';
export { NewChatScreen } from '@/new-chat/new-chat-screen';
export { ChatPreviewScreen } from '@/new-chat/preview/chat-preview-screen';
export { OnboardingHubScreen } from '@/onboarding/hub/onboarding-hub-screen';
export { ScenarioFormScreen } from '@/onboarding/form/scenario-form-screen';
export { RoutineRoute } from '@/workspace/routines/routine-screen';

export { ScreenModals } from './screen-modals';
