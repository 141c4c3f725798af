import { CellValueType } from '@/core/fields/cell-value-type';

import { toText } from '../convert';
import { defineFunction } from '../formula-function';
import { FunctionName } from '../function-name';
import { anything, number, optional, text, texts } from '../parameters';

const { Number: Numeric, String: Text } = CellValueType;

// Positions count whole characters, from 1: an emoji is one, though it takes two places in a string.
const count = (value: string) => [...value].length;
const take = (value: string, length: number) => [...value].slice(0, Math.max(length, 0)).join('');
const skip = (value: string, length: number) => [...value].slice(Math.max(length, 0)).join('');

const ofText = (compute: (value: string) => string) => defineFunction(Text, [text], compute);

/** The position of the first match, 0 without one. */
const find = (wanted: string, value: string, start: number): number => {
  const at = value.indexOf(wanted, take(value, start - 1).length);
  return at < 0 ? 0 : count(value.slice(0, at)) + 1;
};

/** In lower case, with each character in its place: the library makes two of a Turkish İ. */
const fold = (value: string) => value.replaceAll('İ', 'i').toLowerCase();

/** Replaces every match, or only the one that the index names, counted from 1. */
const substitute = (value: string, oldText: string, newText: string, index: number): string => {
  if (!oldText) return value;
  const parts = value.split(oldText);
  if (!index) return parts.join(newText);
  if (index >= parts.length) return value;
  return parts.slice(0, index).join(oldText) + newText + parts.slice(index).join(oldText);
};

export const textFunctions = {
  [FunctionName.Concatenate]: defineFunction(Text, [texts], (values) => values.join('')),
  [FunctionName.Find]: defineFunction(Numeric, [text, text, optional(number, 1)], find),
  [FunctionName.Search]: defineFunction(Numeric, [text, text, optional(number, 1)], (wanted, value, start) =>
    find(fold(wanted), fold(value), start),
  ),
  [FunctionName.Mid]: defineFunction(Text, [text, number, number], (value, start, length) =>
    take(skip(value, start - 1), length),
  ),
  [FunctionName.Left]: defineFunction(Text, [text, optional(number, 1)], take),
  [FunctionName.Right]: defineFunction(Text, [text, optional(number, 1)], (value, length) =>
    skip(value, count(value) - length),
  ),
  [FunctionName.Replace]: defineFunction(Text, [text, number, number, text], (value, start, length, replacement) =>
    [take(value, start - 1), replacement, skip(skip(value, start - 1), length)].join(''),
  ),
  [FunctionName.RegExpReplace]: defineFunction(Text, [text, text, text], (value, pattern, replacement) =>
    value.replace(new RegExp(pattern, 'g'), replacement),
  ),
  [FunctionName.Substitute]: defineFunction(Text, [text, text, text, optional(number, 0)], substitute),
  [FunctionName.TextBefore]: defineFunction(Text, [text, text], (value, delimiter) => value.split(delimiter, 1)[0]),
  [FunctionName.TextSplit]: defineFunction(
    () => ({ type: Text, isMultiple: true }),
    [text, text],
    (value, delimiter) => (value ? value.split(delimiter) : []),
  ),
  [FunctionName.Lower]: ofText((value) => value.toLowerCase()),
  [FunctionName.Upper]: ofText((value) => value.toUpperCase()),
  [FunctionName.Rept]: defineFunction(Text, [text, number], (value, times) => value.repeat(times)),
  [FunctionName.Trim]: ofText((value) => value.trim()),
  [FunctionName.Len]: defineFunction(Numeric, [text], count),
  // A text as it is, and nothing in place of any other value.
  [FunctionName.T]: defineFunction(Text, [anything], (value, context) =>
    value.type === Text ? toText(value, context) : '',
  ),
  [FunctionName.EncodeUrlComponent]: ofText(encodeURIComponent),
};
