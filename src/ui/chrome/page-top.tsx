import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

import { useGoBack } from '@/shell/navigation/use-go-back';

import { IconButton } from '../icons/icon-button';
import type { TitleProps } from '../title-area';
import { TitlePill } from '../title-pill';
import { ChromeTop } from './chrome-top';

interface PageTopProps extends TitleProps {
  title: string;
  slot?: string;
  plain?: boolean;
  /** What the button on the left shows. A page that lies over the others is closed; any other one leads back. */
  leave?: 'back' | 'close';
  right?: ReactNode;
}

/** The top bar of a page that the user leaves with a button: that button, the title, and what the page adds. */
export function PageTop({ slot, plain, leave = 'back', right, ...title }: PageTopProps) {
  const { t } = useTranslation();
  const goBack = useGoBack();
  return (
    <ChromeTop
      slot={slot}
      plain={plain}
      left={<IconButton name={leave} accessibilityLabel={t('common.back')} onPress={goBack} />}
      center={title.title ? <TitlePill {...title} /> : undefined}
      right={right}
    />
  );
}
