import { defaultDatetimeFormatting } from '@/core/formatting/datetime-formatting';

import { LastModifiedTimeFieldCore } from './last-modified-time-field';
import { lastModifiedTimeFieldOptionsSchema } from './time-field-options';

const expression = 'LAST_MODIFIED_TIME()';

test.each([
  ['every change without a choice of fields', [], undefined, [true, true]],
  ['every change also where the flag is absent', [], {}, [true, true]],
  ['no change where the column is not generated', [], { persistedAsGeneratedColumn: false }, [false, false]],
  ['changes of the chosen fields', ['fldA', 'fldB'], { persistedAsGeneratedColumn: true }, [true, false]],
])('updates on %s', (_, trackedFieldIds, meta, expected) => {
  const field = Object.assign(new LastModifiedTimeFieldCore(), { options: { expression, trackedFieldIds }, meta });
  expect(['fldB', 'fldC'].map((id) => field.shouldUpdate(new Set([id])))).toEqual(expected);
});

test.each([
  [{ other: 1 }, { expression, other: 1 }],
  [
    { expression, formatting: defaultDatetimeFormatting },
    { expression, formatting: defaultDatetimeFormatting },
  ],
  [{ expression: 'NOW()' }, undefined],
])('the options %j', (options, expected) => {
  expect(lastModifiedTimeFieldOptionsSchema.safeParse(options).data).toEqual(expected);
});
