import { GetPinRoute, type IGetPinListVo } from '@/api/pin/get-pin-list';
import { PinType } from '@/api/pin/pin-type';

import { answer } from '../router';

const pins: IGetPinListVo = [
  { id: 'bseDemo000000000001', type: PinType.Base, order: 1, name: 'Customer onboarding' },
  {
    id: 'chtDemo000000000001',
    type: PinType.Chat,
    order: 2,
    name: 'Weekly report for the board',
    parentBaseId: 'bseDemo000000000001',
    chatMeta: { type: 'general' },
  },
];

export const isPinned = (resourceId: string) => pins.some(({ id }) => id === resourceId);

export const pinAnswers = [
  answer(GetPinRoute, ({ query: { type } }) => pins.filter((pin) => !type || [type].flat().includes(pin.type))),
];
