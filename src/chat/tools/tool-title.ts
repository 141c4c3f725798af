import type { TFunction } from 'i18next';
import BookOpen from 'lucide-react-native/icons/book-open';
import Bot from 'lucide-react-native/icons/bot';
import FileDown from 'lucide-react-native/icons/file-down';
import FilePlus from 'lucide-react-native/icons/file-plus';
import FileSpreadsheet from 'lucide-react-native/icons/file-spreadsheet';
import FolderOpen from 'lucide-react-native/icons/folder-open';
import Globe from 'lucide-react-native/icons/globe';
import Key from 'lucide-react-native/icons/key';
import MessageCircleQuestionMark from 'lucide-react-native/icons/message-circle-question-mark';
import PencilLine from 'lucide-react-native/icons/pencil-line';
import Plug from 'lucide-react-native/icons/plug';
import ScanSearch from 'lucide-react-native/icons/scan-search';
import Search from 'lucide-react-native/icons/search';
import Sparkles from 'lucide-react-native/icons/sparkles';
import SquareTerminal from 'lucide-react-native/icons/square-terminal';
import TextSearch from 'lucide-react-native/icons/text-search';
import Wrench from 'lucide-react-native/icons/wrench';

import { formatCredits, scrapeCallLabel, type ScrapeCall } from '@/chat-core/connectors/scrape-call';
import type { ToolRowInfo } from '@/chat-core/timeline/tool-row';
import { type ToolGlyph, toolLook } from '@/chat-core/tool-rows/tools';
import type { Glyph } from '@/ui/icons/web-icons';

/** An icon is loaded when a call first needs it. */
const GLYPHS: Record<ToolGlyph, () => Glyph> = {
  book: () => BookOpen,
  download: () => FileDown,
  folder: () => FolderOpen,
  globe: () => Globe,
  key: () => Key,
  newFile: () => FilePlus,
  pencil: () => PencilLine,
  plug: () => Plug,
  question: () => MessageCircleQuestionMark,
  robot: () => Bot,
  scan: () => ScanSearch,
  search: () => Search,
  searchText: () => TextSearch,
  sheet: () => FileSpreadsheet,
  sparkles: () => Sparkles,
  terminal: () => SquareTerminal,
  wrench: () => Wrench,
};

function describeQuestions({ questions }: NonNullable<ToolRowInfo['ask']>, t: TFunction): string {
  const [{ question }, ...others] = questions;
  return others.length ? t('chat.ask.count', { count: others.length + 1 }) : question;
}

function describeScrape(scrape: ScrapeCall, t: TFunction): string {
  const cost = scrape.credits && t('chat.tools.scrapeCredits', { amount: formatCredits(scrape.credits) });
  return [scrapeCallLabel(scrape), cost].filter(Boolean).join(' · ');
}

function describeSubject({ ask, scrape, subtitle }: ToolRowInfo, t: TFunction): string | undefined {
  if (ask) return describeQuestions(ask, t);
  return scrape ? describeScrape(scrape, t) : subtitle;
}

/** What a call's row says, and the icon before it. */
export function describeToolTitle(tool: ToolRowInfo, t: TFunction) {
  const { glyph, title } = toolLook(tool);
  return {
    icon: GLYPHS[glyph](),
    title: title ? t(`chat.tools.${title}`) : tool.title,
    subtitle: describeSubject(tool, t),
  };
}
