import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { keepsTouch } from '@/device/views/keeps-touch';

import type { useHoldToTalk } from './use-hold-to-talk';

interface HoldSurfaceProps {
  /** The name of the field below, for screen readers. */
  label?: string;
  handlers: ReturnType<typeof useHoldToTalk>['handlers'];
  onTap: () => void;
}

/** Lies over a field at rest: a tap goes to the field, a hold records. */
export function HoldSurface({ label, handlers, onTap }: HoldSurfaceProps) {
  const { t } = useTranslation();
  const held = keepsTouch(onTap);
  return (
    <View
      {...handlers}
      onResponderRelease={(event) => {
        // A browser would also send a click, which would press whatever has moved below the finger by then.
        event.preventDefault();
        handlers.onResponderRelease();
      }}
      {...held}
      accessible
      role="button"
      aria-label={label}
      accessibilityHint={t('composer.holdToTalk')}
      accessibilityActions={[{ name: 'activate' }]}
      onAccessibilityAction={() => onTap()}
      style={[StyleSheet.absoluteFill, held.style]}
    />
  );
}
