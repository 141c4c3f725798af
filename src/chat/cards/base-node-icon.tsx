import AppWindow from 'lucide-react-native/icons/app-window';
import Bot from 'lucide-react-native/icons/bot';
import CircleGauge from 'lucide-react-native/icons/circle-gauge';
import FileText from 'lucide-react-native/icons/file-text';
import Folder from 'lucide-react-native/icons/folder';

import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { lineIcon } from '@/ui/icons/line-icon';
import type { Glyph } from '@/ui/icons/web-icons';

const OrvaneTable2 = lineIcon([
  ['rect', { x: '3', y: '3', width: '18', height: '18', rx: '2', key: 'frame' }],
  ['path', { d: 'M3 9h18M9 3v18', key: 'lines' }],
]);

const OrvaneCalendarClock = lineIcon([
  ['path', { d: 'M21 7.5V6a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h3.5', key: 'sheet' }],
  ['path', { d: 'M8 2v4M16 2v4M3 10h5', key: 'binding' }],
  ['circle', { cx: '16', cy: '16', r: '6', key: 'clock' }],
  ['path', { d: 'M16 14v2.3l1.5 1.2', key: 'hands' }],
]);

const GLYPHS: Record<BaseNodeResourceType, Glyph> = {
  [BaseNodeResourceType.Table]: OrvaneTable2,
  [BaseNodeResourceType.Workflow]: Bot,
  [BaseNodeResourceType.App]: AppWindow,
  [BaseNodeResourceType.Dashboard]: CircleGauge,
  [BaseNodeResourceType.Routine]: OrvaneCalendarClock,
  [BaseNodeResourceType.Folder]: Folder,
};

interface BaseNodeIconProps {
  /** What kind of node it is. A kind that this version doesn't know gets the icon of a document. */
  resourceType: string;
  size: number;
  color: string;
}

export function BaseNodeIcon({ resourceType, size, color }: BaseNodeIconProps) {
  const NodeGlyph = GLYPHS[resourceType as BaseNodeResourceType] ?? FileText;
  return <NodeGlyph size={size} color={color} />;
}
