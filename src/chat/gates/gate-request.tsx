import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { plainName } from '@/content/files/plain-name';
import { shorten } from '@/shell/shorten';
import { GateCard } from '@/ui/gate-card';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { GateActionButton } from './gate-action-button';
import { GateToolbar } from './gate-toolbar';

interface GateRequestProps {
  /** Stands above the card's own title. */
  heading?: string;
  /** The name of the way out. */
  exit: string;
  onExit: () => void;
  submitting: boolean;
  logo: ReactNode;
  title: string;
  /** One paragraph each. */
  texts: string[];
  /** Why the agent says that it asks. Shown as its words, since anybody may have put them into its mouth. */
  reason?: string;
  /** Why the last attempt came to nothing. */
  problem?: string;
  /** What the user can do. */
  children: ReactNode;
}

/** Whatever a request puts into a text of the client, nothing below that text reads like another one. */
const inOneParagraph = (text: string) => text.replace(/\s+/g, ' ');

/** The card for one thing that the agent asks for. */
export function GateRequest(props: GateRequestProps) {
  const { heading, exit, onExit, submitting, logo, title, texts, reason, problem, children } = props;
  const { t } = useTranslation();
  const { colors } = useTheme();
  const toolbar = (
    <GateToolbar left={<GateActionButton title={exit} disabled={submitting} onPress={onExit} />}>
      {heading !== undefined && (
        <Text role="heading" style={[styles.heading, { color: colors.text }]}>
          {heading}
        </Text>
      )}
    </GateToolbar>
  );
  return (
    <GateCard header={toolbar} contentContainerStyle={styles.body}>
      {logo}
      <Text role="heading" numberOfLines={3} style={[styles.title, { color: colors.text }]}>
        {inOneParagraph(title)}
      </Text>
      {texts.map((text) => (
        <Text key={text} style={[styles.text, { color: colors.textSecondary }]}>
          {inOneParagraph(text)}
        </Text>
      ))}
      {reason && (
        <View style={[styles.quote, { backgroundColor: colors.surfaceRaised }]}>
          <Text style={[styles.text, { color: colors.textSecondary }]}>
            {t('safety.agentSays', { text: shorten(plainName(reason)) })}
          </Text>
        </View>
      )}
      <Text accessibilityLiveRegion="polite" style={[styles.text, !problem && styles.none, { color: colors.danger }]}>
        {problem}
      </Text>
      <View style={styles.actions}>{children}</View>
    </GateCard>
  );
}

const styles = StyleSheet.create({
  heading: { maxWidth: '100%', textAlign: 'center', fontSize: fontSize.body, fontWeight: '600' },
  body: { alignItems: 'center' },
  // A browser breaks a long word only where the text has a width of its own.
  title: { maxWidth: '100%', fontSize: fontSize.sectionTitle, fontWeight: '600', textAlign: 'center' },
  text: { maxWidth: '100%', fontSize: fontSize.small, lineHeight: 21, textAlign: 'center' },
  quote: { maxWidth: '100%', paddingHorizontal: spacing.md, paddingVertical: spacing.sm, borderRadius: radius.md },
  none: { position: 'absolute' },
  actions: { width: '100%', maxWidth: 480, gap: spacing.sm, marginTop: spacing.xs },
});
