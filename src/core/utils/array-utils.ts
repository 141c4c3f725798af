import { getRandomInt } from '@/core/random';

export class ArrayUtils {
  static getRandom<T>(list: readonly T[]): T {
    return list[getRandomInt(0, list.length - 1)];
  }

  /** Removes the first such item from the list itself, without a copy. */
  static removeItem<T>(list: T[], item: T): T[] {
    const index = list.indexOf(item);
    if (index >= 0) list.splice(index, 1);
    return list;
  }
}
