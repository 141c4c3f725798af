import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Button } from '@/ui/button';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import { AppBuilderIllustration } from './app-builder-illustration';
import type { publishButtonState } from '../publish/publish-rules';

interface LiveUnpublishedProps {
  button: ReturnType<typeof publishButtonState>;
  buttonTitle: string;
  onOpenPublish: () => void;
}

/** Shows in place of the published app while the app is not published. */
export function LiveUnpublished({ button, buttonTitle, onOpenPublish }: LiveUnpublishedProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={styles.column}>
      <AppBuilderIllustration />
      <Text role="heading" style={[styles.title, { color: colors.text }]}>
        {t('app.liveUnpublishedTitle')}
      </Text>
      <Text style={[styles.text, { color: colors.muted }]}>{t('app.liveUnpublishedDescription')}</Text>
      {button !== 'hidden' && (
        <View style={styles.action}>
          <Button
            title={buttonTitle}
            icon="rocket"
            loading={button === 'busy'}
            disabled={button === 'disabled'}
            onPress={onOpenPublish}
            style={{ minWidth: 160 }}
          />
          {button === 'busy' && <Text style={[styles.caption, { color: colors.muted }]}>{buttonTitle}</Text>}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    flex: 1,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    maxWidth: 360,
    padding: spacing.xl,
  },
  title: { fontSize: fontSize.sectionTitle, fontWeight: '600', textAlign: 'center' },
  text: { fontSize: fontSize.body, lineHeight: 24, textAlign: 'center' },
  action: { minHeight: 72, alignItems: 'center', gap: spacing.sm, paddingTop: spacing.md },
  caption: { fontSize: fontSize.caption },
});
