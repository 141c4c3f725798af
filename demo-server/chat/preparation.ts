import { GetChatStartersRoute } from '@/api/chat/get-chat-starters';
import { recordedAudioTranscriptionRoute } from '@/api/chat/transcribe-recorded-audio';
import { warmupSendMessageRoute } from '@/api/chat/warm-up-send-message';

import { answer } from '../router';
import { findChat } from './chats';

const cards = [
  { kind: 'pull', title: 'Open tickets', subtitle: 'What waits for an answer?', prompt: 'Which tickets are open?' },
  { kind: 'automation', title: 'Daily reminder', subtitle: 'Every morning at nine', prompt: 'Remind me every morning' },
  { kind: 'app', title: 'Visit planner', subtitle: 'For the field team', prompt: 'Build a planner for visits' },
] as const;

export const preparationAnswers = [
  answer(GetChatStartersRoute, () => ({ cards: [...cards], source: 'model' as const })),

  answer(warmupSendMessageRoute, (call) => {
    findChat(call);
    return call.context.json({ warmed: true });
  }),

  answer(recordedAudioTranscriptionRoute, () => ({
    transcript: 'Which customers did not answer yet?',
    model: 'gpt-transcribe' as const,
  })),
];
