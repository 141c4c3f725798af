import { View } from 'react-native';
import {
  type AnimatedRef,
  clamp,
  interpolate,
  measure,
  type SharedValue,
  useAnimatedRef,
  useAnimatedStyle,
} from 'react-native-reanimated';

import { useTheme } from '@/ui/theme';

import type { RecommendationSection } from './recommendation-sections';
import { RecommendationTitle } from './recommendation-title';

const HEADER_COLLAPSE_DISTANCE = 48;

interface RecommendationSectionHeaderProps {
  category: RecommendationSection['category'];
  list: AnimatedRef<View>;
  scrollOffset: SharedValue<number>;
}

/**
 * The title of a section. It stays at the top of the list while the section is scrolled past, and becomes smaller on
 * its way there.
 */
export function RecommendationSectionHeader({ category, list, scrollOffset }: RecommendationSectionHeaderProps) {
  const { colors } = useTheme();
  const header = useAnimatedRef<View>();

  const titleStyle = useAnimatedStyle(() => {
    const offset = scrollOffset.get();
    const [headerPlace, listPlace] = offset > 0 ? [measure(header), measure(list)] : [];
    const toTop = headerPlace && listPlace ? Math.max(0, headerPlace.pageY - listPlace.pageY) : Infinity;
    const passed = Math.min(offset, HEADER_COLLAPSE_DISTANCE - toTop);
    const progress = clamp(passed / HEADER_COLLAPSE_DISTANCE, 0, 1);
    return { fontSize: interpolate(progress, [0, 1], [24, 18]), lineHeight: interpolate(progress, [0, 1], [29, 24]) };
  });

  return (
    <View ref={header} style={{ backgroundColor: colors.background }}>
      <RecommendationTitle category={category} style={titleStyle} />
    </View>
  );
}
