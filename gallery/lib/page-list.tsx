import { Link } from 'expo-router';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';

import { ChatRehearsal } from '@/chat/chat-rehearsal';
import { fontSize, spacing, useTheme } from '@/ui/theme';
import { useSettled } from '@/ui/use-settled';

import { pages } from './pages';
import { makeTurns } from './scripted-chat';

export function PageList() {
  const { colors } = useTheme();
  // The client's home prepares the parts of a chat before the first one is opened. The gallery does the same.
  const isSettled = useSettled();
  useEffect(() => void (isSettled && makeTurns(0, 400)), [isSettled]);
  return (
    <ScrollView contentContainerStyle={{ padding: spacing.xl }}>
      {isSettled && <ChatRehearsal />}
      {pages.map(([path, title]) => (
        <Link
          key={path}
          href={`/${path}` as '/'}
          style={{ paddingVertical: spacing.md, color: colors.text, fontSize: fontSize.body }}
        >
          {title}
        </Link>
      ))}
    </ScrollView>
  );
}
