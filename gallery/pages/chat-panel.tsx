import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { signin } from '@/api/auth/signin';
import { ChatPanel } from '@/chat/panel/chat-panel';
import { ChatPanelHeader } from '@/chat/panel/chat-panel-header';
import { baseChatEndpoints } from '@/chat/session/chat-endpoints';
import { chatRecord } from '@/chat/session/chat-record';
import { NewChatHero } from '@/new-chat/new-chat-hero';
import { IconButton } from '@/ui/icons/icon-button';

import { GalleryPage, Section } from '../lib/gallery-page';

const BASE_ID = 'bseDemo000000000001';
const CHAT_ID = 'chtDemo000000000010';
const DEMO_USER = { email: 'demo@orvane.example', password: 'orvane-demo-1' };

/** A chat of the demo server in a box, and the screen of an empty chat. */
export function ChatPanelPage() {
  const [isSignedIn, setIsSignedIn] = useState(false);
  const cache = useQueryClient();
  useEffect(() => {
    void signin(DEMO_USER).then(() => {
      setIsSignedIn(true);
      void chatRecord(cache, baseChatEndpoints(BASE_ID, CHAT_ID)).say('Write 3 paragraphs');
    });
  }, [cache]);
  return (
    <GalleryPage>
      <Section title="Panel">
        <View style={{ height: 640, maxWidth: 420 }}>
          {isSignedIn && (
            <ChatPanel
              baseId={BASE_ID}
              baseName="Customer onboarding"
              chat={{ id: CHAT_ID, name: 'Find duplicate customers' }}
              active
              headerAccessory={<IconButton name="close" accessibilityLabel="Close" />}
            />
          )}
        </View>
      </Section>
      <Section title="Headers">
        <ChatPanelHeader title="New chat" />
        <ChatPanelHeader title="App builder" busy inset={24} />
        <ChatPanelHeader
          title="A very long name of a chat that has to be cut somewhere, even on a tablet in a column"
          subtitle="Customer onboarding of the northern region"
          busy
          accessory={<IconButton name="close" accessibilityLabel="Close" />}
        />
      </Section>
      <Section title="New chats">
        <NewChatHero baseName="Customer onboarding" baseIcon="🤝" onPickBase={() => {}} />
        <NewChatHero variant="app" onPickBase={() => {}} />
        <NewChatHero variant="routine" baseName="A base whose name is longer than its chip" onPickBase={() => {}} />
        <NewChatHero baseName="Visit planner" locked />
      </Section>
    </GalleryPage>
  );
}
