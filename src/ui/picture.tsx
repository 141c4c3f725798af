import { Image, type ImageProps } from 'expo-image';
import { type ReactNode, useState } from 'react';

import { usePictureKind } from './picture-kinds';

interface PictureProps extends Omit<ImageProps, 'source' | 'onError'> {
  source: string;
  /** Stands there for what can't be drawn, or only on a press: a drawing or a huge picture could hold up the whole client. */
  fallback: ReactNode;
  /** The user has asked for it, so it is also drawn where nothing tells what it is. */
  isAskedFor?: boolean;
  onError?: () => void;
}

/** A picture that somebody else has chosen. */
export function Picture({ source, fallback, isAskedFor = false, onError, ...props }: PictureProps) {
  const kind = usePictureKind(source);
  const [broken, setBroken] = useState<string>();
  const isDrawn = kind === 'bitmap' || (isAskedFor && kind === 'unknown');
  if (broken === source || (kind && !isDrawn)) return fallback;
  const giveUp = () => {
    setBroken(source);
    onError?.();
  };
  return <Image {...props} source={isDrawn ? source : undefined} onError={giveUp} />;
}
