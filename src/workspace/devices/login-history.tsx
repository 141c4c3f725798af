import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { LOGIN_LOG_WINDOW_DAYS } from '@/api/session/login-log';
import { readNextPage } from '@/shell/queries/read-next-page';
import { Button } from '@/ui/button';
import { Centered } from '@/ui/centered';
import { formatDateTime } from '@/ui/format-date-time';
import { ListGroup } from '@/ui/lists/list-group';
import { Note } from '@/ui/note';
import { ReadFailure } from '@/ui/read-failure';
import { useNow } from '@/ui/use-now';
import { useSingleAction } from '@/ui/use-single-action';

import { loginMethodLabel } from './device-label';
import { DeviceRow } from './device-row';
import { useLoginLogs } from './use-user-sessions';

export function LoginHistory() {
  const { t, i18n } = useTranslation();
  const now = useNow();
  const pages = useLoginLogs(true);
  const { data, isPending, error, refetch, hasNextPage, isFetchingNextPage } = pages;
  // This also covers the time in which the next page waits until the whole list has been read again.
  const reading = useSingleAction();
  const logs = data?.pages.flatMap(({ items }) => items) ?? [];

  if (isPending) return <Centered loading />;
  if (error && !logs.length) {
    return <ReadFailure error={error} onRetry={refetch} />;
  }
  if (!logs.length) return <Note text={t('devices.historyEmpty')} />;
  return (
    <>
      <ListGroup footnote={t('devices.historyFootnote', { days: LOGIN_LOG_WINDOW_DAYS })}>
        {logs.map(({ id, device, createdTime, loginMethod, ip, active }) => (
          <DeviceRow
            key={id}
            device={device}
            facts={[
              formatDateTime(createdTime, i18n.language, now),
              loginMethodLabel(loginMethod, t),
              ip,
              active && t('devices.active'),
            ]}
          />
        ))}
      </ListGroup>
      {(hasNextPage || error) && (
        <View style={styles.more}>
          <Button
            variant="ghost"
            size="sm"
            title={t(error ? 'common.retry' : 'devices.loadMore')}
            loading={reading.busy || isFetchingNextPage}
            onPress={() => void reading.run(async () => (hasNextPage ? readNextPage(pages) : refetch()))}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({ more: { alignItems: 'center' } });
