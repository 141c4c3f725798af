import { View } from 'react-native';

import { MessageItem } from '@/chat/timeline/message-item';
import { QueuePanel } from '@/chat/timeline/queue-panel';
import { TurnDivider } from '@/chat/timeline/turn-divider';
import { DEMO_GALLERY } from '@/chat-core/demo/demo-gallery';
import { DEMO_MESSAGES } from '@/chat-core/demo/demo-messages';
import { openTable, text, userMessage } from '@/chat-core/demo/demo-part';
import type { ChatPart } from '@/chat-core/messages/chat-message';
import { queuedRowToItem } from '@/chat-core/queue/queued-item';
import { LiveDot } from '@/ui/live-dot';
import { spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

const queueAck: ChatPart = {
  type: 'data-queue-ack',
  data: { queued: true, messageId: 'm', position: 3, paused: true },
};

const prompts = [
  userMessage('short', text('Which leads came in yesterday?')),
  userMessage(
    'chips',
    openTable('Leads'),
    {
      type: 'data-selections',
      data: {
        selections: [{ type: 'flowNode', id: 'n1', label: 'Send a reminder to all who did not answer for two weeks' }],
      },
    },
    text('Merge those that share a phone number, please. Keep the one with the newest contact date.'),
  ),
  userMessage('file', text('@att[Prices.xlsx](type:application/vnd.ms-excel)\nWhich went up?')),
  userMessage('queued', text('And then tell the sales team.'), queueAck),
];

const ada = { name: 'Ada Lovelace' };

const waiting = ['Merge the duplicates', 'Tell the sales team', 'Make a chart of it that also fits on a phone'].map(
  (prompt, index) => ({ ...queuedRowToItem(userMessage(prompt, text(prompt))), createdBy: ['ada', 'me'][index] }),
);

const queue = {
  steerEnabled: true,
  onRemove: () => {},
  onEdit: () => {},
  onSteer: () => new Promise((resolve) => setTimeout(resolve, 2000)),
  onResume: () => {},
};

/** All kinds of messages in a chat, and everything that can stand around them. */
export function ChatMessagesPage() {
  const { colors } = useTheme();
  return (
    <GalleryPage>
      <Section title="Prompts">
        {prompts.map((message) => (
          <MessageItem key={message.id} message={message} baseId="bse1" />
        ))}
      </Section>
      <Section title="Prompts of several people">
        {prompts.map((message, index) => (
          <MessageItem
            key={message.id}
            message={message}
            baseId="bse1"
            shared
            sender={ada}
            senderIsForeign={index < 2}
            showSenderHeader={index !== 1}
          />
        ))}
      </Section>
      <Section title="Reply">
        <MessageItem message={DEMO_GALLERY[1]} baseId="bse1" onOpenPath={() => {}} onFeedback={async () => true} />
      </Section>
      <TurnDivider label="12 May, 09:00" />
      <Section title="Reply that is being written">
        <MessageItem message={DEMO_MESSAGES[1]} baseId="bse1" streaming onOpenPath={() => {}} />
      </Section>
      <Section title="Queue">
        <View style={{ gap: spacing.xxl, paddingBottom: spacing.xxl }}>
          <QueuePanel items={waiting} paused={false} {...queue} />
          <QueuePanel items={waiting} paused shared senders={{ ada }} {...queue} />
          <QueuePanel items={[{ ...waiting[0], sending: true }, waiting[1]]} paused={false} {...queue} />
        </View>
      </Section>
      <Section title="Agent at work">
        <View style={{ flexDirection: 'row', gap: spacing.lg }}>
          <LiveDot />
          <LiveDot size={12} color={colors.success} />
          <LiveDot breathing={false} />
        </View>
      </Section>
    </GalleryPage>
  );
}
