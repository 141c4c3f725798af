/*
 * Keeps one state value, `slot`, and builds both layouts from it. The icon button in the top bar
 * sets it to 'preview', and the one in the page's own header sets it back to 'chat'. The two bars
 * carry the slot name 'chat' and are rendered in either case, while the header and the centred
 * text are chosen here by comparing `slot`.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Centered } from '@/ui/centered';
import { ChromeBottom } from '@/ui/chrome/chrome-bottom';
import { useChromeInsets } from '@/ui/chrome/chrome-insets';
import { ChromePage } from '@/ui/chrome/chrome-page';
import { PageTop } from '@/ui/chrome/page-top';
import { Header } from '@/ui/header';
import { IconButton } from '@/ui/icons/icon-button';
import { useTheme } from '@/ui/theme';

import { Composer } from './composer';

/** A page with two layouts. Only one of them uses the shared bars, and the other draws its own header. */
export function ChromeAppPage() {
  const { colors } = useTheme();
  // The bottom inset pads the content in both layouts. The top inset is not applied here.
  const insets = useChromeInsets();
  // The page opens on 'chat'. The same string stands in the `slot` prop of both bars, so rename
  // them together.
  const [slot, setSlot] = useState('chat');
  return (
    <ChromePage slot={slot} style={{ backgroundColor: colors.grouped }}>
      <PageTop
        slot="chat"
        title="Office inventory and equipment loans"
        suffix="v12"
        right={<IconButton name="preview" accessibilityLabel="Show preview" onPress={() => setSlot('preview')} />}
      />
      <ChromeBottom slot="chat">
        <Composer />
      </ChromeBottom>
      {slot === 'preview' && (
        <Header
          border
          title="Preview"
          subtitle="inventory.example.com"
          left={<IconButton name="chat" accessibilityLabel="Show chat" onPress={() => setSlot('chat')} />}
        />
      )}
      <View style={{ flex: 1, paddingBottom: insets.bottom }}>
        {slot === 'preview' ? (
          <Centered title="42 laptops, 17 on loan" message="The preview keeps the whole page to itself." />
        ) : (
          <Centered title="Describe your app" message="Its preview stands on the other page." />
        )}
      </View>
    </ChromePage>
  );
}
