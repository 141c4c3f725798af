import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import { showAlert } from '@/device/alert';
import { getErrorMessage } from '@/shell/error-message';
import { useSession } from '@/shell/session/use-session';
import { Centered } from '@/ui/centered';
import { useChromeInsets } from '@/ui/chrome/chrome-insets';
import { ChromePage } from '@/ui/chrome/chrome-page';
import { ChromeTop } from '@/ui/chrome/chrome-top';
import { Icon } from '@/ui/icon';
import { IconButton } from '@/ui/icon-button';
import { ListGroup } from '@/ui/list-group';
import { ListRow } from '@/ui/list-row';
import { useTheme } from '@/ui/theme';

import { usePinnedChats } from './data/use-pinned-chats';
import { usePush } from './use-push';

function PinnedChats() {
  const { t } = useTranslation();
  const push = usePush();
  const { colors } = useTheme();
  const { top, bottom } = useChromeInsets();
  const { data: chats, error, isPending, refetch } = usePinnedChats();

  if (isPending) return <Centered loading />;
  if (!chats) {
    return <Centered title={getErrorMessage(error)} actionTitle={t('common.retry')} onAction={() => void refetch()} />;
  }
  if (!chats.length) return <Centered title={t('home.noChats')} />;
  return (
    <ScrollView contentContainerStyle={{ paddingTop: top, paddingBottom: bottom }}>
      <ListGroup>
        {chats.map(({ id, name, baseId = '' }) => (
          <ListRow
            key={id}
            title={name}
            leading={<Icon name="chat" size={20} color={colors.textSecondary} />}
            onPress={() => push({ pathname: '/chat/[baseId]/[chatId]', params: { baseId, chatId: id, name } })}
          />
        ))}
      </ListGroup>
    </ScrollView>
  );
}

export function HomeScreen() {
  const { t } = useTranslation();
  const push = usePush();
  const { signOut } = useSession();

  const confirmSignOut = () => {
    const leave = () => void signOut().catch((error) => showAlert(t('settings.signOutFailed'), getErrorMessage(error)));
    showAlert(t('settings.signOutConfirm'), undefined, [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('settings.signOut'), style: 'destructive', onPress: leave },
    ]);
  };

  return (
    <ChromePage>
      <ChromeTop
        brand
        right={
          <>
            <IconButton name="newChat" accessibilityLabel={t('home.newChat')} onPress={() => push('/new')} />
            <IconButton name="logout" accessibilityLabel={t('settings.signOut')} onPress={confirmSignOut} />
          </>
        }
      />
      <PinnedChats />
    </ChromePage>
  );
}
