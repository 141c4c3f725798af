import type { ComponentProps } from 'react';

import { IconButton } from '@/ui/icons/icon-button';
import { control } from '@/ui/theme';

type NewProjectButtonProps = Pick<ComponentProps<typeof IconButton>, 'accessibilityLabel' | 'disabled' | 'onPress'>;

export const NewProjectButton = (props: NewProjectButtonProps) => (
  <IconButton name="newProject" size={control.icon} frame={control.button} surface="glass" {...props} />
);
