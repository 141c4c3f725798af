import type { MouseEvent } from 'react';
import type { ViewProps } from 'react-native';

export const keepsFocus = { onMouseDown: (event: MouseEvent) => event.preventDefault() } as ViewProps;
