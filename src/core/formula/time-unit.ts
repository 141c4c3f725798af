import { CellValueType } from '@/core/fields/cell-value-type';

import { countUnits, type ITimeUnit, TIME_UNITS } from './calendar';
import type { IMoment } from './convert';
import type { IParameter } from './formula-function';
import { text } from './parameters';

/** The name of a unit, in the singular or the plural. */
export const unit: IParameter<ITimeUnit> = {
  types: [CellValueType.String],
  read(values, context) {
    const name = text.read(values, context)?.toLowerCase();
    const found = TIME_UNITS.find((one) => name === one || name === `${one}s`);
    if (!found) throw new Error(`${name} is not a unit of time: use ${TIME_UNITS.join(', ')}`);
    return found;
  },
};

/**
 * Whether a unit is counted on the clocks. When clocks are changed, that day is longer or shorter than 24 hours, while
 * an hour stays an hour.
 */
export const goesByClock = (unit: ITimeUnit): boolean => TIME_UNITS.indexOf(unit) <= TIME_UNITS.indexOf('day');

/** The whole units from one moment to another. */
export const countBetween = (from: IMoment, to: IMoment, unit: ITimeUnit): number =>
  goesByClock(unit) ? countUnits(from.clock, to.clock, unit) : countUnits(from.instant, to.instant, unit);
