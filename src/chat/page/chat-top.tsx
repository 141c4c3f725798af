import { useTranslation } from 'react-i18next';

import { ChromeTop } from '@/ui/chrome/chrome-top';
import { IconButton } from '@/ui/icons/icon-button';
import { type ClusterItem, IconCluster } from '@/ui/icons/icon-cluster';
import { TitlePill } from '@/ui/title-pill';

interface ChatTopProps {
  /** Of the page's layouts, the one that has this bar. */
  slot?: string;
  title: string;
  subtitle?: string;
  onPressTitle?: () => void;
  onBack: () => void;
  right?: ClusterItem[];
}

/** The top bar of a page with a chat. */
export function ChatTop({ slot, title, subtitle, onPressTitle, onBack, right }: ChatTopProps) {
  const { t } = useTranslation();
  return (
    <ChromeTop
      slot={slot}
      left={<IconButton name="back" accessibilityLabel={t('common.back')} onPress={onBack} />}
      center={<TitlePill title={title} subtitle={subtitle} onPress={onPressTitle} />}
      right={right && <IconCluster items={right} />}
    />
  );
}
