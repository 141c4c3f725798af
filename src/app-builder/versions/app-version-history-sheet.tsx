import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, View } from 'react-native';

import { Centered } from '@/ui/centered';
import { useFirstRows } from '@/ui/lists/use-first-rows';
import { Sheet } from '@/ui/sheets/sheet';
import { useSheetState } from '@/ui/sheets/use-sheet-state';

import { VersionHeader } from './version-header';
import { VersionRow } from './version-row';
import { useAppVersions } from '../data/use-app';

interface AppVersionHistorySheetProps {
  visible: boolean;
  onClose: () => void;
  baseId: string;
  appId: string;
  /** The version that the preview shows. */
  currentVersion: number;
  /** The version that is published. */
  publishedVersion?: number;
  /** The user may change the app. */
  canUpdate: boolean;
  rollingBack: boolean;
  onRollback: (version: number) => void;
}

/** Lists the versions of an app's code, and lets the user go back to an earlier one. */
export function AppVersionHistorySheet({
  visible,
  onClose,
  baseId,
  appId,
  currentVersion,
  publishedVersion,
  canUpdate,
  rollingBack,
  onRollback,
}: AppVersionHistorySheetProps) {
  const { t } = useTranslation();
  const { data: versions, isFetching, refetch } = useAppVersions(baseId, appId, visible);
  const firstRows = useFirstRows();
  /** The version that the user has picked to go back to. While there is one, the rows are a choice. */
  const [selected, setSelected] = useSheetState<number | undefined>(visible, undefined);
  // The current version is missing in the list when it was made after the list was read.
  const isOutdated = versions?.every(({ version }) => version !== currentVersion);
  useEffect(() => {
    if (visible && isOutdated) void refetch();
  }, [visible, isOutdated, refetch]);

  const others = versions?.filter(({ version }) => version !== currentVersion) ?? [];
  const canRollBack = canUpdate && !rollingBack && others.some(({ version }) => version === selected);

  return (
    <Sheet
      visible={visible}
      title={t('app.versions')}
      onClose={onClose}
      dismissible={!rollingBack}
      maxHeightRatio={0.85}
      header={
        <VersionHeader
          selecting={selected !== undefined}
          canStart={others.length > 0}
          canConfirm={canRollBack}
          rollingBack={rollingBack}
          onStart={canUpdate ? () => setSelected(currentVersion) : undefined}
          onCancel={() => setSelected(undefined)}
          onConfirm={() => selected !== undefined && onRollback(selected)}
        />
      }
    >
      {versions?.length ? (
        <FlatList
          role={selected === undefined ? undefined : 'radiogroup'}
          data={versions}
          keyExtractor={({ version }) => String(version)}
          initialNumToRender={firstRows}
          bounces={false}
          style={{ flexGrow: 0, flexShrink: 1 }}
          renderItem={({ item }) => (
            <VersionRow
              version={item}
              current={item.version === currentVersion}
              published={item.version === publishedVersion}
              selecting={selected !== undefined}
              selected={item.version === selected}
              disabled={rollingBack}
              onPress={() => setSelected(item.version)}
            />
          )}
        />
      ) : (
        <View style={{ height: 200 }}>
          {versions ? (
            <Centered message={t('app.previewMissing')} />
          ) : isFetching ? (
            <Centered loading />
          ) : (
            <Centered message={t('common.error')} actionTitle={t('common.retry')} onAction={() => void refetch()} />
          )}
        </View>
      )}
    </Sheet>
  );
}
