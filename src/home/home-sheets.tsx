import { useRouter } from 'expo-router';
import { useTranslation } from 'react-i18next';

import { ChatMenuSheet } from '@/chat/page/chat-menu-sheet';
import { isPinUnsupported } from '@/data/lists/unsupported';
import { BasePickerSheet } from '@/new-chat/base-picker-sheet';
import { Later } from '@/ui/later';
import { useLast } from '@/ui/use-last';

import type { HomeModel } from './model/home-model';

/** The menu of a chat in the lists, and the choice of a base for a new chat. */
export function HomeSheets({ model }: { model: HomeModel }) {
  const { t } = useTranslation();
  const router = useRouter();
  const { menuTarget, setMenuTarget, pickerOpen, setPickerOpen, spaceId } = model;
  const { togglePin, archive, rename, remove } = model.chatActions;

  const target = useLast(menuTarget);
  const chat = target?.chat;
  const ids = { baseId: target?.base.id ?? '', chatId: chat?.id ?? '' };

  const changePin = () =>
    togglePin.mutateAsync({ ...ids, pinned: !chat?.pinned }).catch((error) => {
      throw isPinUnsupported(error) ? new Error(t('chat.menu.pinUnsupported')) : error;
    });

  return (
    <Later>
      {() => (
        <>
          <ChatMenuSheet
            visible={Boolean(menuTarget)}
            name={chat?.name ?? ''}
            isApp={chat?.isApp}
            canManage={chat?.canManage}
            pinned={chat?.pinned}
            onClose={() => setMenuTarget(undefined)}
            onTogglePin={changePin}
            onArchive={() => archive.mutateAsync(ids)}
            onRename={(name) => rename.mutateAsync({ ...ids, name })}
            onDelete={() => remove.mutateAsync(ids)}
          />
          <BasePickerSheet
            visible={pickerOpen}
            spaceId={spaceId}
            onClose={() => setPickerOpen(false)}
            onPick={({ id: baseId }) => router.push({ pathname: '/new', params: { baseId } })}
          />
        </>
      )}
    </Later>
  );
}
