import type { IResourceOperationType } from '@/api/chat/resource-changes';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';

import { BaseNodeIcon } from './base-node-icon';

/** The other resources are nodes of their base. */
const ICONS: Partial<Record<IResourceOperationType, IconName>> = {
  base: 'projects',
  field: 'field',
  view: 'view',
  record: 'record',
  folder: 'folder',
  artifact: 'doc',
};

interface ResourceIconProps {
  resourceType: IResourceOperationType;
  size: number;
  color: string;
}

export function ResourceIcon({ resourceType, size, color }: ResourceIconProps) {
  const name = ICONS[resourceType];
  if (name) return <Icon name={name} size={size} color={color} />;
  return <BaseNodeIcon resourceType={resourceType} size={size} color={color} />;
}
