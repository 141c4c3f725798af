import { type ComponentProps, useEffect, useState } from 'react';
import { View, type ViewProps, type ViewStyle } from 'react-native';
import Animated, { type DerivedValue, useAnimatedStyle } from 'react-native-reanimated';

import { useChromeStore } from './chrome/chrome-store';
import { WhenSettled } from './when-settled';

interface MovedViewProps extends ViewProps {
  /** The animated value. Without one the view can't move, and costs no more than a plain view. */
  by?: DerivedValue<number>;
  /** Gives the place of the view for each value of `by`, also on the display thread. The value begins at 0. */
  placeAt: (value: number) => ViewStyle;
}

type MovingViewProps = MovedViewProps & Required<Pick<MovedViewProps, 'by'>>;

/** A view that an animated value moves. */
export function MovedView({ by, placeAt, style, ...props }: MovedViewProps) {
  const [isOpening] = useState(() => useChromeStore.getState().opening);
  if (!by) return <View {...props} style={[style, placeAt(0)]} />;
  const Moved = isOpening ? RestingView : MovingView;
  return <Moved {...props} by={by} placeAt={placeAt} style={style} />;
}

const usePlace = ({ by, placeAt }: Pick<MovingViewProps, 'by' | 'placeAt'>) =>
  useAnimatedStyle(() => placeAt(by.get()));

function MovingView({ by, placeAt, style, ...props }: MovingViewProps) {
  const place = usePlace({ by, placeAt });
  return <Animated.View {...props} style={[style, place]} />;
}

/**
 * Draws the view without motion. On the client's first screen the animation is set up only once the screen is there,
 * since that takes a while.
 */
function RestingView({ by, placeAt, style, children, ...props }: MovingViewProps) {
  const [place, setPlace] = useState<ComponentProps<typeof Animated.View>['style']>();
  return (
    <Animated.View {...props} style={[style, placeAt(0), place]}>
      {children}
      <WhenSettled>{() => <Mover by={by} placeAt={placeAt} onPlace={setPlace} />}</WhenSettled>
    </Animated.View>
  );
}

function Mover({ onPlace, ...move }: Pick<MovingViewProps, 'by' | 'placeAt'> & { onPlace: (place: object) => void }) {
  const place = usePlace(move);
  useEffect(() => onPlace(place), [place, onPlace]);
  return null;
}
