import { Shape } from '@/device/views/shape';

import { markPath } from './mark-path';

export const BrandMark = ({ size, color }: { size: number; color: string }) => (
  <Shape path={markPath} size={size} fill={color} />
);
