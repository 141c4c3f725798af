import { useRouter } from 'expo-router';

import { ChatMenu } from '@/chat/page/chat-menu';
import { BasePickerSheet } from '@/new-chat/base-picker-sheet';
import { useLast } from '@/ui/use-last';
import { WhenSettled } from '@/ui/when-settled';

import type { HomeModel } from './model/home-model';

/** The sheets of the home: the menu of a chat, and the choice of a base for a new chat. */
export function HomeSheets({ model }: { model: HomeModel }) {
  const router = useRouter();
  const { menuTarget, setMenuTarget, chatActions, pickerOpen, setPickerOpen, spaceId } = model;
  const { base, chat } = useLast(menuTarget) ?? {};

  return (
    <WhenSettled>
      {() => (
        <>
          <ChatMenu
            visible={Boolean(menuTarget)}
            onClose={() => setMenuTarget(undefined)}
            baseId={base?.id ?? ''}
            chatId={chat?.id ?? ''}
            name={chat?.name ?? ''}
            chat={chat}
            actions={chatActions}
          />
          <BasePickerSheet
            visible={pickerOpen}
            spaceId={spaceId}
            onClose={() => setPickerOpen(false)}
            onPick={({ id: baseId }) => router.push({ pathname: '/new', params: { baseId } })}
          />
        </>
      )}
    </WhenSettled>
  );
}
