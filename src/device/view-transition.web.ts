import { type AnimationObject, Keyframe, type LayoutAnimation } from 'react-native-reanimated';

const FRAME_MS = 1000 / 60;

type Value = string | number;

interface Style<Property> {
  opacity?: Property;
  transform: Record<string, Property>[];
}

/** Gives the value of an animation at each frame until it comes to rest. */
function play(animation: AnimationObject, from: Value): Value[] {
  const values = [from];
  animation.onStart(animation, from, 0, undefined);
  for (let settled = false; !settled;) {
    settled = animation.onFrame(animation, values.length * FRAME_MS);
    values.push(animation.current as Value);
  }
  return values;
}

/** Plays the animations once and writes them down as keyframes, which are the only transitions that a browser runs. */
export function viewTransition(start: () => LayoutAnimation) {
  const { initialValues, animations } = start() as unknown as {
    initialValues: Style<Value>;
    animations: Style<AnimationObject>;
  };
  const opacity = animations.opacity && play(animations.opacity, initialValues.opacity!);
  const transform = animations.transform.map((step, index) => {
    const [name] = Object.keys(step);
    return { name, values: play(step[name], initialValues.transform[index][name]) };
  });

  const last = Math.max(opacity?.length ?? 0, ...transform.map(({ values }) => values.length)) - 1;
  const at = (values: Value[], frame: number) => values[Math.min(frame, values.length - 1)];
  const keyframes = Array.from({ length: last + 1 }, (_, frame) => [
    (100 * frame) / last,
    {
      ...(opacity && { opacity: at(opacity, frame) }),
      transform: transform.map(({ name, values }) => ({ [name]: at(values, frame) })),
    },
  ]);
  return new Keyframe(Object.fromEntries(keyframes)).duration(last * FRAME_MS);
}

/**
 * Plays the keyframes through the style of the view. The library's own way would fix an entering view in its place for a
 * moment, and the views around it would close up beneath it.
 */
export function entersWith(transition: Keyframe) {
  const { definitions, durationV } = transition as unknown as { definitions: object; durationV: number };
  const keyframes = Object.entries(definitions).map(([percent, style]) => [`${percent}%`, style]);
  const enterStyle = {
    animationName: Object.fromEntries(keyframes),
    animationDuration: durationV,
    animationTimingFunction: 'linear',
    animationFillMode: 'backwards',
  };
  return { entering: undefined, enterStyle };
}
