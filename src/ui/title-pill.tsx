import { StyleSheet } from 'react-native';

import { useWindowTitle } from '@/device/window-title';

import { CHROME_CONTROL } from './chrome/constants';
import { GlassSurface, glassStyles } from './glass';
import { radius, spacing, useTheme } from './theme';
import { TitleArea, type TitleProps } from './title-area';

/** The title in the middle of a top bar. */
export function TitlePill(title: TitleProps & { title: string }) {
  const { colors } = useTheme();
  useWindowTitle(title.title);
  return (
    <GlassSurface
      style={[glassStyles.shape, styles.capsule]}
      fallbackStyle={{
        backgroundColor: colors.surface,
        borderColor: colors.border,
        borderWidth: StyleSheet.hairlineWidth,
      }}
    >
      <TitleArea {...title} size="pill" style={styles.content} />
    </GlassSurface>
  );
}

const styles = StyleSheet.create({
  capsule: { height: CHROME_CONTROL, maxWidth: '100%', borderRadius: radius.pill },
  content: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.md + 2,
    // The capsule would cut a focus ring around it.
    outlineOffset: -2,
    borderRadius: radius.pill,
  },
});
