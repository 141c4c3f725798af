import { CellValueType } from '@/core/fields/cell-value-type';

import type { IMoment } from './convert';
import type { IParameter } from './formula-function';
import { text } from './parameters';

const units = ['year', 'month', 'week', 'day', 'hour', 'minute', 'second'] as const;
export type ITimeUnit = (typeof units)[number];

/** The name of a unit, in the singular or the plural. */
export const unit: IParameter<ITimeUnit> = {
  types: [CellValueType.String],
  read(values, context) {
    const name = text.read(values, context)?.toLowerCase();
    const found = units.find((one) => name === one || name === `${one}s`);
    if (!found) throw new Error(`${name} is not a unit of time: use ${units.join(', ')}`);
    return found;
  },
};

/** On the day when clocks are changed a day is longer or shorter, while an hour stays an hour. */
export const goesByClock = (unit: ITimeUnit): boolean => units.indexOf(unit) <= units.indexOf('day');

/** The whole units from one moment to another. */
export const countUnits = (from: IMoment, to: IMoment, unit: ITimeUnit): number =>
  goesByClock(unit) ? to.clock.diff(from.clock, unit) : to.instant.diff(from.instant, unit);
