import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { shorten } from '@/shell/shorten';
import { GateCard } from '@/ui/gate-card';
import { fontSize, spacing, useTheme } from '@/ui/theme';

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
      <Text role="heading" style={[styles.title, { color: colors.text }]}>
        {title}
      </Text>
      {[...texts, ...(reason ? [t('safety.agentSays', { text: shorten(reason) })] : [])].map((text) => (
        <Text key={text} style={[styles.text, { color: colors.textSecondary }]}>
          {text}
        </Text>
      ))}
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
  none: { position: 'absolute' },
  actions: { width: '100%', maxWidth: 480, gap: spacing.sm, marginTop: spacing.xs },
});
