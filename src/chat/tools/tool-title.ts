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
import { ACTIVATE_SKILL_TOOL } from '@/chat-core/tool-rows/tool-body';
import type { Glyph } from '@/ui/icons/web-icons';

const ICONS = new Map<string, Glyph>([
  ['Bash', SquareTerminal],
  ['Read', BookOpen],
  ['Write', FilePlus],
  ['Edit', PencilLine],
  ['Ls', FolderOpen],
  ['Glob', ScanSearch],
  ['Find', ScanSearch],
  ['Grep', TextSearch],
  ['WebSearch', Search],
  ['WebFetch', Globe],
  ['Agent', Bot],
  ['Task', Bot],
  ['AskUserQuestion', MessageCircleQuestionMark],
  ['ConnectIntegration', Plug],
  ['PickGoogleSheet', FileSpreadsheet],
  ['RequestCredential', Key],
]);

interface ToolTitle {
  icon: Glyph;
  title: string;
  subtitle?: string;
}

function describeScrape(scrape: ScrapeCall, t: TFunction): string {
  const cost = scrape.credits && t('chat.tools.scrapeCredits', { amount: formatCredits(scrape.credits) });
  return [scrapeCallLabel(scrape), cost].filter(Boolean).join(' · ');
}

/** What a call's row says, and the icon before it. */
export function describeToolTitle(tool: ToolRowInfo, t: TFunction): ToolTitle {
  const { toolName, presented, ask, scrape, title, subtitle } = tool;
  if (presented) return { icon: FileDown, title: t('chat.tools.presentFiles') };
  if (ask) {
    const [{ question }, ...others] = ask.questions;
    const subtitle = others.length ? t('chat.ask.count', { count: others.length + 1 }) : question;
    return { icon: MessageCircleQuestionMark, title: t('chat.tools.asked'), subtitle };
  }
  if (scrape) return { icon: ScanSearch, title: t('chat.tools.scrape'), subtitle: describeScrape(scrape, t) };
  if (toolName === ACTIVATE_SKILL_TOOL) return { icon: Sparkles, title: t('chat.tools.skill'), subtitle };
  return { icon: ICONS.get(toolName) ?? Wrench, title, subtitle };
}
