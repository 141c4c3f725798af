import type { ComponentProps } from 'react';

import { Button } from '@/ui/button';

type ButtonProps = Omit<ComponentProps<typeof Button>, 'size' | 'style'>;

/** The small button in the toolbar of a gate card. */
export const GateActionButton = ({ height, ...button }: ButtonProps & { height?: number }) => (
  <Button variant="secondary" {...button} size="sm" style={height !== undefined && { height, minHeight: height }} />
);
