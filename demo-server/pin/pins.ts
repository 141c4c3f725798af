/*
 * Holds the pins of all users in one list in memory, which a start hook resets to two pins of the
 * first user. Reading filters that list by user, and adding relies on the same filter to skip
 * duplicates.
 */
import type { IAddPinRo } from '@/api/pin/add-pin';
import { PinType } from '@/api/pin/pin-type';

import { atStart } from '../at-start';
import { demoId } from '../demo-id';
import { users } from '../users';

export type Pin = IAddPinRo & { userId: string };

const userId = users[0].me.id;

/** All pins, the earliest first. */
const pins: Pin[] = [];

atStart(() => {
  pins.splice(0);
  pins.push({ userId, type: PinType.Base, id: demoId('bse', 1) }, { userId, type: PinType.Chat, id: demoId('cht', 1) });
});

export const listPins = (user: string) => pins.filter((pin) => pin.userId === user);

export const isPinned = (resourceId: string, user: string) => listPins(user).some(({ id }) => id === resourceId);

export function removePin(pin: Pin) {
  const index = pins.findIndex(
    ({ userId: user, type, id }) => user === pin.userId && type === pin.type && id === pin.id,
  );
  if (index >= 0) pins.splice(index, 1);
}

/**
 * A second pin of the same id by the same user is ignored, even with another type.
 */
export function addPin(pin: Pin) {
  if (!isPinned(pin.id, pin.userId)) pins.push(pin);
}
