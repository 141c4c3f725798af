/*
 * Triggers the notices of the app from buttons and mounts the components that show them. The
 * buttons do not talk to those components directly: they write to the network store or call
 * announceCompletion, and NetworkFeedback and CompletionBanner react. Both are placed after the
 * gallery page, beside it and not inside its sections, so they do not move with the buttons.
 */
import { View } from 'react-native';

import { announceCompletion } from '@/data/running/completion-banner-store';
import { CompletionBanner } from '@/notifications/completion/completion-banner';
import { NetworkFeedback } from '@/root/network/network-feedback';
import { useNetworkStore } from '@/shell/network/network-store';
import { Button } from '@/ui/button';
import { useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

/**
 * Padding at the top of the page that keeps the sections below the strip where the notices appear.
 */
const NOTICES_HEIGHT = 160;

/**
 * One reply for each outcome, which is also the key and the title of its button. With as const the
 * outcomes keep their literal types instead of widening to string. Just the failed one carries an
 * appId, and the long name tests how the banner cuts its text.
 */
const replies = [
  { outcome: 'done', name: 'Weekly report for the board' },
  { outcome: 'failed', name: 'Visit planner', appId: 'app' },
  { outcome: 'waiting', name: 'A name that is so long that it does not fit into the line that it has on a phone' },
] as const;

/** The notices that slide in under the top bar. */
export function NoticesPage() {
  const { colors } = useTheme();
  // The offline flag lives in the store and not in this page, so the title of the button follows
  // it even when something else changes it. The second argument of showSendNotice picks the kind
  // of notice; the first button leaves it out and gets the default. For the completions further
  // down, turnId is the time of the press in milliseconds, so a repeated press announces a
  // different turn.
  const { offline, setOffline, showSendNotice } = useNetworkStore();
  return (
    <View style={{ flex: 1, paddingTop: NOTICES_HEIGHT, backgroundColor: colors.background }}>
      <GalleryPage>
        <Section title="Network">
          <Button title={offline ? 'Go online' : 'Go offline'} onPress={() => setOffline(!offline)} />
        </Section>
        <Section title="After an action">
          <Button
            title="Not sent"
            variant="secondary"
            onPress={() => showSendNotice('Connection lost. Please try again when the network is restored.')}
          />
          <Button
            title="No credits"
            variant="secondary"
            onPress={() => showSendNotice('Insufficient credits to chat', 'credit')}
          />
          <Button title="Done" variant="secondary" onPress={() => showSendNotice('Chat deleted', 'success')} />
        </Section>
        <Section title="From another chat">
          {replies.map((reply) => (
            <Button
              key={reply.outcome}
              title={reply.outcome}
              variant="secondary"
              onPress={() => announceCompletion({ ...reply, baseId: 'bse', chatId: 'cht', turnId: `${Date.now()}` })}
            />
          ))}
        </Section>
      </GalleryPage>
      <NetworkFeedback />
      <CompletionBanner />
    </View>
  );
}
