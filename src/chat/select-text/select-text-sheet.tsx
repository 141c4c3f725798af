import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { isRightToLeft } from '@/device/text-direction';
import { Button } from '@/ui/button';
import { Sheet } from '@/ui/sheets/sheet';
import { fontSize, spacing, useTheme } from '@/ui/theme';
import { useCopy } from '@/ui/use-copy';
import { useLast } from '@/ui/use-last';

import { useSelectText } from './select-text';

const COPIED_MS = 1600;

export function SelectTextSheet() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { text, close } = useSelectText();
  const { copied, copy } = useCopy(COPIED_MS);
  const shown = useLast(text ?? '');

  return (
    <Sheet visible={text !== undefined} onClose={close} title={t('chat.selectText')} maxHeightRatio={0.85}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <Text selectable style={[styles.text, isRightToLeft(shown) && styles.fromRight, { color: colors.text }]}>
          {shown}
        </Text>
      </ScrollView>
      <View style={styles.button}>
        <Button
          variant="secondary"
          title={t(copied ? 'chat.copied' : 'common.copy')}
          icon={copied ? 'check' : 'copy'}
          onPress={() => copy(shown)}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { paddingHorizontal: spacing.lg, paddingBottom: spacing.lg },
  text: { fontSize: fontSize.body, lineHeight: 22 },
  fromRight: { textAlign: 'right' },
  button: { paddingHorizontal: spacing.lg, paddingTop: spacing.sm },
});
