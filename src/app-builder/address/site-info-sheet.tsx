import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Centered } from '@/ui/centered';
import { ReadFailure } from '@/ui/read-failure';
import { Sheet } from '@/ui/sheets/sheet';
import { SheetCloseButton } from '@/ui/sheets/sheet-close-button';

import { SiteInfoForm } from './site-info-form';
import { useAppSiteInfo } from '../data/use-app';

interface SiteInfoProps {
  baseId: string;
  appId: string;
  onClose: () => void;
}

/** How the published app presents itself in a browser and in search results. */
export function SiteInfoSheet({ visible, ...props }: SiteInfoProps & { visible: boolean }) {
  const { t } = useTranslation();
  return (
    <Sheet
      visible={visible}
      onClose={props.onClose}
      title={t('app.siteInfo')}
      showGrabber={false}
      surface="card"
      maxHeightRatio={0.9}
      headerRight={<SheetCloseButton onPress={props.onClose} />}
    >
      <SiteInfo {...props} />
    </Sheet>
  );
}

function SiteInfo({ baseId, appId, onClose }: SiteInfoProps) {
  const { data, error, isFetching, refetch } = useAppSiteInfo(baseId, appId, true);
  if (data) return <SiteInfoForm baseId={baseId} appId={appId} saved={data} onSaved={onClose} />;
  return (
    <View style={{ height: 240 }}>
      {isFetching ? <Centered loading /> : <ReadFailure error={error} onRetry={refetch} />}
    </View>
  );
}
