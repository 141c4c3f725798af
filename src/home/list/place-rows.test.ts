import type { IGetBaseItem } from '@/api/base/get-base';
import { ChatType } from '@/api/chat/chat-type';
import { toHomeChat } from '@/data/chats/home-chat';

import type { PageRow } from './list-rows';
import { placeRows } from './place-rows';

const row = (type: ChatType): PageRow => {
  const chat = toHomeChat({ id: type, name: 'Plan', type, createdBy: 'usr1', createdTime: '' });
  return { key: type, kind: 'chat', base: {} as IGetBaseItem, chat };
};

test.each([
  [1, [44, 44, 44]],
  [2, [52, 80, 80]],
])('with letters %d times as large, only a run and a note may have a line more', (fontScale, heights) => {
  const rows = placeRows([row(ChatType.General), row(ChatType.Routine), { key: 'empty', kind: 'empty' }], fontScale);
  expect(rows.map(({ height }) => height)).toEqual(heights);
  expect(rows[1].top).toBe(heights[0]);
});
