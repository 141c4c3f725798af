import type { IAddPinRo } from '@/api/pin/add-pin';
import { PinType } from '@/api/pin/pin-type';

import { users } from '../users';

export type IPin = IAddPinRo & { userId: string };

const userId = users[0].me.id;

/** In the order in which they were pinned. */
const pins: IPin[] = [
  { userId, type: PinType.Base, id: 'bseDemo000000000001' },
  { userId, type: PinType.Chat, id: 'chtDemo000000000001' },
];

export const listPins = (user: string) => pins.filter((pin) => pin.userId === user);

export const isPinned = (resourceId: string, user: string) => listPins(user).some(({ id }) => id === resourceId);

export function removePin(pin: IPin) {
  const index = pins.findIndex(
    ({ userId: user, type, id }) => user === pin.userId && type === pin.type && id === pin.id,
  );
  if (index >= 0) pins.splice(index, 1);
}

export function addPin(pin: IPin) {
  if (!isPinned(pin.id, pin.userId)) pins.push(pin);
}
