import { GetChatStartersRoute } from '@/api/chat/get-chat-starters';
import { recordedAudioTranscriptionRoute } from '@/api/chat/transcribe-recorded-audio';

import { answer } from '../router';
import { starterCards } from './starter-cards';
import { findPermittedBase } from '../rights';
import { nodes } from '../workspace';

export const preparationAnswers = [
  // Nothing can be suggested for a base that has nothing in it.
  answer(GetChatStartersRoute, (call) => {
    const { id } = findPermittedBase(call, 'base|read');
    const cards = nodes.some(({ baseId }) => baseId === id) ? starterCards[call.query.surface] : [];
    return { cards, source: cards.length > 0 ? ('model' as const) : ('fallback' as const) };
  }),

  answer(recordedAudioTranscriptionRoute, ({ body }) => ({
    transcript: body.file.size > 0 ? 'Which customers did not answer yet?' : '',
    model: 'gpt-transcribe' as const,
  })),
];
