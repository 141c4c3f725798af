import { type ComponentProps, useEffect, useState } from 'react';
import type { ViewProps, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { useChromeStore } from './chrome/chrome-store';
import { Later } from './later';

interface MovedViewProps extends ViewProps {
  /** Tells on the display thread where the animated values that it reads want the view. */
  move: () => ViewStyle;
}

/** A view that animated values move. */
export function MovedView(props: MovedViewProps) {
  const [isOpening] = useState(() => useChromeStore.getState().opening);
  return isOpening ? <RestingView {...props} /> : <MovingView {...props} />;
}

function MovingView({ move, style, ...props }: MovedViewProps) {
  const place = useAnimatedStyle(move);
  return <Animated.View {...props} style={[style, place]} />;
}

/** On the client's first screen nothing moves yet: what would move it takes a while to make, and comes when the screen stands. */
function RestingView({ move, style, children, ...props }: MovedViewProps) {
  const [place, setPlace] = useState<ComponentProps<typeof Animated.View>['style']>();
  return (
    <Animated.View {...props} style={[style, place]}>
      {children}
      <Later>{() => <Mover move={move} onPlace={setPlace} />}</Later>
    </Animated.View>
  );
}

function Mover({ move, onPlace }: Pick<MovedViewProps, 'move'> & { onPlace: (place: object) => void }) {
  const place = useAnimatedStyle(move);
  useEffect(() => onPlace(place), [place, onPlace]);
  return null;
}
