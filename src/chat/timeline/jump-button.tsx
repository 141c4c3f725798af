import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { FadingView } from '@/ui/fading-view';
import { IconButton } from '@/ui/icons/icon-button';
import { useTheme } from '@/ui/theme';

import { useSidePadding } from './use-side-padding';

const SIZE = 40;

export function JumpButton({ bottom, onPress }: { bottom: number; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const right = useSidePadding();
  return (
    <FadingView style={[styles.button, { right, bottom, backgroundColor: colors.surface }]}>
      <IconButton
        name="arrowDown"
        accessibilityLabel={t('chat.jumpToEnd')}
        frame={SIZE}
        size={20}
        hitSlop={8}
        onPress={onPress}
      />
    </FadingView>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    borderRadius: SIZE / 2,
    boxShadow: [{ offsetX: 0, offsetY: 2, blurRadius: 8, color: 'rgba(0,0,0,0.12)' }],
  },
});
