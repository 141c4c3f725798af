import BadgeInfo from 'lucide-react-native/icons/badge-info';
import ChartColumn from 'lucide-react-native/icons/chart-column';
import CircleStar from 'lucide-react-native/icons/circle-star';
import Download from 'lucide-react-native/icons/download';
import ExternalLink from 'lucide-react-native/icons/external-link';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Folder from 'lucide-react-native/icons/folder';
import Globe from 'lucide-react-native/icons/globe';
import Link from 'lucide-react-native/icons/link';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import MessageCirclePlus from 'lucide-react-native/icons/message-circle-plus';
import MonitorDown from 'lucide-react-native/icons/monitor-down';
import Palette from 'lucide-react-native/icons/palette';
import Pin from 'lucide-react-native/icons/pin';
import PinOff from 'lucide-react-native/icons/pin-off';
import Plug from 'lucide-react-native/icons/plug';
import Radar from 'lucide-react-native/icons/radar';
import RefreshCcw from 'lucide-react-native/icons/refresh-ccw';
import Rocket from 'lucide-react-native/icons/rocket';
import History from 'lucide-react-native/icons/rotate-ccw-clock';
import Search from 'lucide-react-native/icons/search';
import Share2 from 'lucide-react-native/icons/share-2';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Sparkles from 'lucide-react-native/icons/sparkles';
import Target from 'lucide-react-native/icons/target';
import User from 'lucide-react-native/icons/user';
import UserPlus from 'lucide-react-native/icons/user-plus';
import Users from 'lucide-react-native/icons/users';
import type { ComponentType } from 'react';

import { Credits, LayoutGridPlus, OrvaneLayoutGrid } from './glyphs';
import type { IconName } from './icon-names';

export type Glyph = ComponentType<{ size: number; color: string }>;

/** The icons that are drawn as vector glyphs, on every platform; the others are system symbols. */
export const WEB_ICONS: Partial<Record<IconName, Glyph>> = {
  rocket: Rocket,
  link: Link,
  globe: Globe,
  paint: Palette,
  badgeInfo: BadgeInfo,
  sparkles: Sparkles,
  circleStar: CircleStar,
  person: User,
  profile: User,
  userPlus: UserPlus,
  people: Users,
  shieldCheck: ShieldCheck,
  refresh: RefreshCcw,
  share: Share2,
  external: ExternalLink,
  history: History,
  eyeOff: EyeOff,
  monitorDown: MonitorDown,
  download: Download,
  chat: MessageCircle,
  messageCirclePlus: MessageCirclePlus,
  pin: Pin,
  pinOff: PinOff,
  plug: Plug,
  folder: Folder,
  search: Search,
  target: Target,
  radar: Radar,
  chart: ChartColumn,
  projects: OrvaneLayoutGrid,
  newProject: LayoutGridPlus,
  credits: Credits,
};
