import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';

import type { IArchivedChatItem } from '@/api/chat/get-archived-chats';
import { useArchivedChatActions, useLeavingArchive } from '@/data/chats/use-archived-chat-actions';
import { useArchivedChats } from '@/data/chats/use-archived-chats';
import { withoutRepeats } from '@/data/lists/paging';
import { alertFailure } from '@/shell/alert-failure';
import { askBeforeLoss } from '@/shell/ask-before';
import { formatDay } from '@/shell/i18n/format-time';
import { ChromePage } from '@/ui/chrome/chrome-page';
import { PageTop } from '@/ui/chrome/page-top';
import { LeavingView } from '@/ui/lists/leaving-view';
import { PagedList } from '@/ui/lists/paged-list';
import { fontSize, useTheme } from '@/ui/theme';

import { ArchivedRow } from './archived-row';

/** The user's archived chats of all bases, to be restored or deleted for good. */
export function ArchivedChatsScreen() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const pages = useArchivedChats();
  const { restore, remove } = useArchivedChatActions();
  const leaving = useLeavingArchive();
  const openRow = useRef<{ chatId: string; row: SwipeableMethods }>(undefined);

  const chats = withoutRepeats(pages.data?.pages.flatMap(({ archived }) => archived) ?? [], ({ id }) => id);
  const total = pages.data?.pages[0].total;

  const renderChat = ({ id: chatId, name, baseId, baseName, baseIcon, archivedTime }: IArchivedChatItem) => {
    const title = name || t('chat.untitled');
    const time = formatDay(archivedTime);
    const confirmDelete = () =>
      askBeforeLoss(title, t('archived.deleteConfirm'), t('common.delete'), () =>
        remove.mutateAsync({ chatId, baseId }).catch(alertFailure),
      );
    return (
      <LeavingView leaving={leaving.includes(chatId)}>
        <ArchivedRow
          title={title}
          baseIcon={baseIcon}
          baseName={baseName}
          archivedAt={time && t('archived.archivedAt', { time })}
          restoring={restore.isPending && restore.variables.chatId === chatId}
          onOpen={(row) => {
            // The row is known by its chat: it gets another handle each time it's drawn.
            if (openRow.current?.chatId !== chatId) openRow.current?.row.close();
            openRow.current = { chatId, row };
          }}
          onRestore={() => void restore.mutateAsync({ chatId, baseId }).catch(alertFailure)}
          onDelete={confirmDelete}
        />
      </LeavingView>
    );
  };

  return (
    <ChromePage>
      <PageTop title={t('archived.title')} suffix={total ? `(${total})` : undefined} />
      <PagedList
        items={chats}
        pages={pages}
        renderItem={renderChat}
        empty={
          <View style={styles.empty}>
            <Text style={{ color: colors.muted, fontSize: fontSize.small }}>{t('archived.empty')}</Text>
          </View>
        }
      />
    </ChromePage>
  );
}

const styles = StyleSheet.create({ empty: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
