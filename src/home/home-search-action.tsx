import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

import { IconButton } from '@/ui/icons/icon-button';
import { MovedView } from '@/ui/moved-view';
import { control, spacing } from '@/ui/theme';
import { WhenSettled } from '@/ui/when-settled';

import { NewChatButton } from './new-chat-button';

interface HomeSearchActionProps {
  searching: boolean;
  /** From 0, where the button begins a new chat, to 1, where it ends the search. */
  progress: SharedValue<number>;
  onClose: () => void;
  onNewChat: () => void;
  onPickProject: () => void;
}

/** The button beside the search field: it ends the search, and begins a new chat otherwise. */
export function HomeSearchAction({ searching, progress, onClose, onNewChat, onPickProject }: HomeSearchActionProps) {
  const { t } = useTranslation();
  const placeAt = (gone: number) => {
    'worklet';
    return {
      display: gone === 1 ? 'none' : 'flex',
      opacity: 1 - gone,
      transform: [{ translateX: (control.fab + spacing.lg) * gone }],
    } as const;
  };
  return (
    <View style={styles.frame}>
      <MovedView
        by={progress}
        placeAt={placeAt}
        aria-hidden={searching}
        pointerEvents={searching ? 'none' : 'auto'}
        style={styles.layer}
      >
        <NewChatButton
          size={control.fab}
          accessibilityLabel={t('home.newChat')}
          onPress={onNewChat}
          onLongPress={onPickProject}
        />
      </MovedView>
      <WhenSettled>{() => <CloseButton {...{ searching, progress, onClose }} />}</WhenSettled>
    </View>
  );
}

function CloseButton({
  searching,
  progress,
  onClose,
}: Pick<HomeSearchActionProps, 'searching' | 'progress' | 'onClose'>) {
  const { t } = useTranslation();
  const enter = useAnimatedStyle(() => ({
    display: progress.get() === 0 ? 'none' : 'flex',
    opacity: progress.get(),
    transform: [{ translateX: spacing.xl * (progress.get() - 1) }],
  }));
  return (
    <Animated.View aria-hidden={!searching} pointerEvents={searching ? 'auto' : 'none'} style={[styles.layer, enter]}>
      <IconButton
        name="close"
        size={control.icon}
        frame={control.row}
        surface="glass"
        accessibilityLabel={t('common.close')}
        onPress={onClose}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  frame: { width: control.fab, height: control.fab },
  layer: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
});
