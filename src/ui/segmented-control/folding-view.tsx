import { View, type ViewProps, type ViewStyle } from 'react-native';
import Animated, { type DerivedValue, useAnimatedStyle } from 'react-native-reanimated';

interface FoldingViewProps extends ViewProps {
  /** Where the control is between unfolded, 0, and folded, 1. One that can't be folded has none. */
  fold?: DerivedValue<number>;
  /** Tells the view's place at any time of that, on the display thread. */
  placeAt: (folded: number) => ViewStyle;
}

/** A part of a segmented control. Where nothing can move it, it costs no more than any view. */
export const FoldingView = ({ fold, placeAt, style, ...props }: FoldingViewProps) =>
  fold ? (
    <MovingView {...props} fold={fold} placeAt={placeAt} style={style} />
  ) : (
    <View {...props} style={[placeAt(0), style]} />
  );

function MovingView({ fold, placeAt, style, ...props }: Required<Pick<FoldingViewProps, 'fold'>> & FoldingViewProps) {
  const place = useAnimatedStyle(() => placeAt(fold.get()));
  return <Animated.View {...props} style={[place, style]} />;
}
