import { View } from 'react-native';

import { NetworkFeedback } from '@/shell/network/network-feedback';
import { useNetworkStore } from '@/shell/network-store';
import { Button } from '@/ui/button';
import { useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

const NOTICES_HEIGHT = 160;

/** The notices that slide in under the top bar. */
export function NoticesPage() {
  const { colors } = useTheme();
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
      </GalleryPage>
      <NetworkFeedback />
    </View>
  );
}
