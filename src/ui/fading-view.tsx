import type { ComponentProps } from 'react';

import { ExitView } from '@/device/views/exit-view';

import { fadeIn, fadeOut } from './motion';

/** A view that comes and goes in a fade. */
export const FadingView = (props: ComponentProps<typeof ExitView>) => (
  <ExitView entering={fadeIn} exiting={fadeOut} {...props} />
);
