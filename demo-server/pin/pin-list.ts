/*
 * Answers the calls that list, add and remove the pins of the signed-in user. A stored pin holds
 * just a type and an id, so listing looks up the rest among chats, nodes and bases, in that order,
 * and leaves out what it can't find. Adding and removing take the user from the session and pass
 * the work on to the pin store.
 */
import { AddPinRoute } from '@/api/pin/add-pin';
import { DeletePinRoute } from '@/api/pin/delete-pin';
import { GetPinRoute, type IGetPinListVo } from '@/api/pin/get-pin-list';

import { toChatItem } from '../chat/chat-item';
import { getChat } from '../chat/chats';
import { answer } from '../router';
import { bases, nodes } from '../workspace';
import { addPin, type Pin, listPins, removePin } from './pins';

type Resource = Omit<IGetPinListVo[number], 'id' | 'type' | 'order'>;

/** What is pinned, or undefined when it has been deleted. */
function findResource({ id, userId }: Pin): Resource | undefined {
  const chat = getChat(id);
  if (chat?.archivedTime) return undefined;
  if (chat) {
    const { name, type = '', resourceId, lastModifiedTime, state, unread } = toChatItem(chat, userId);
    return { name, parentBaseId: chat.baseId, chatMeta: { type, resourceId, lastModifiedTime, state, unread } };
  }
  const node = nodes.find(({ resourceId }) => resourceId === id);
  if (node) return { name: node.resourceMeta.name, parentBaseId: node.baseId };
  const base = bases.find((one) => one.id === id);
  return base && { name: base.name };
}

export const pinAnswers = [
  answer(GetPinRoute, ({ query: { type }, session }) =>
    listPins(session.user.me.id)
      .filter((pin) => !type || [type].flat().includes(pin.type))
      .flatMap((pin, index) => {
        // The order is counted before deleted resources drop out, so it can have gaps: with the
        // second of three pins gone, the others keep 1 and 3.
        const resource = findResource(pin);
        return resource ? [{ id: pin.id, type: pin.type, order: index + 1, ...resource }] : [];
      }),
  ),

  answer(AddPinRoute, ({ body, session }) => addPin({ ...body, userId: session.user.me.id })),

  answer(DeletePinRoute, ({ query, session }) => removePin({ ...query, userId: session.user.me.id })),
];
