import { useTranslation } from 'react-i18next';

import type { IUserSessionVo } from '@/api/session/user-session';
import { showAlert } from '@/device/alert';
import { alertFailure } from '@/shell/alert-failure';
import { askBeforeLoss } from '@/shell/ask-before';
import { relativeTime } from '@/shell/i18n/relative-time';
import { Button } from '@/ui/button';
import { Centered } from '@/ui/centered';
import { ListGroup } from '@/ui/lists/list-group';
import { ListRow } from '@/ui/lists/list-row';
import { Note } from '@/ui/note';
import { ReadFailure } from '@/ui/read-failure';
import { useNow } from '@/ui/use-now';

import { deviceLabel, loginMethodLabel } from './device-label';
import { DeviceRow } from './device-row';
import { useLeavingSessions, useSessionActions, useUserSessions } from './use-user-sessions';

/** The devices on which the user is signed in. The user can sign out any of them. */
export function SignedInDevices() {
  const { t } = useTranslation();
  const now = useNow();
  const { data: sessions = [], isPending, error, refetch } = useUserSessions();
  const { revokeOthers } = useSessionActions();

  const confirmOthers = () =>
    askBeforeLoss(t('devices.signOutOthers'), t('devices.signOutOthersConfirm'), t('devices.signOut'), () =>
      revokeOthers.mutateAsync().then(() => showAlert(t('devices.signedOutOthers')), alertFailure),
    );

  if (isPending) return <Centered loading />;
  if (error && !sessions.length) {
    return <ReadFailure error={error} onRetry={refetch} />;
  }
  if (!sessions.length) return <Note text={t('devices.empty')} />;
  return (
    <>
      <ListGroup footnote={t('devices.footnote')}>
        {sessions.map(({ id, current, device, loginMethod, ip, createdTime, lastActiveTime }) => {
          const activity = relativeTime(lastActiveTime, t, now);
          return (
            <DeviceRow
              key={id}
              device={device}
              facts={[
                current && t('devices.current'),
                loginMethodLabel(loginMethod, t),
                ip,
                activity && t('devices.lastActive', { time: activity }),
                !lastActiveTime && !createdTime && t('devices.legacy'),
              ]}
              trailing={!current && <SignOutButton id={id} device={device} />}
            />
          );
        })}
      </ListGroup>
      {sessions.some(({ current }) => !current) && (
        <ListGroup>
          <ListRow destructive numberOfLines={2} title={t('devices.signOutOthers')} onPress={confirmOthers} />
        </ListGroup>
      )}
    </>
  );
}

/** Each button knows from the store whether its device is being signed out, as there can be several at once. */
function SignOutButton({ id, device }: Pick<IUserSessionVo, 'id' | 'device'>) {
  const { t } = useTranslation();
  const { revoke } = useSessionActions();
  const isLeaving = useLeavingSessions().includes(id);
  const name = deviceLabel(device, t);
  const confirm = () =>
    askBeforeLoss(name, t('devices.signOutConfirm'), t('devices.signOut'), () =>
      revoke.mutateAsync(id).catch(alertFailure),
    );
  return (
    <Button
      variant="danger"
      size="sm"
      title={t('devices.signOut')}
      subject={name}
      loading={isLeaving}
      onPress={confirm}
    />
  );
}
