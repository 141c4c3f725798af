import { listChats, removeChat } from '../chat/chats';
import { bases, type Base, nodes } from '../workspace';

/** Takes a base away with all that is in it. */
export function removeBase(base: Base) {
  listChats()
    .filter(({ baseId }) => baseId === base.id)
    .forEach(removeChat);
  nodes.splice(0, nodes.length, ...nodes.filter(({ baseId }) => baseId !== base.id));
  bases.splice(bases.indexOf(base), 1);
}
