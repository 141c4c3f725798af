import { CellValueType } from '@/core/fields/cell-value-type';

import { toText } from '../convert';
import { checkLength, defineFunction } from '../formula-function';
import { FunctionName } from '../function-name';
import { anything, number, optional, text, texts } from '../parameters';

const { Number: Numeric, String: Text } = CellValueType;

// The number of characters. An emoji is one character, though it takes two places in a string.
const count = (value: string) => value.replace(/[\ud800-\udbff][\udc00-\udfff]/g, ' ').length;

/** The position in the string where its first `length` characters end. */
const findEnd = (value: string, length: number): number => {
  let end = 0;
  for (let left = length; left >= 1 && end < value.length; left -= 1) end += value.codePointAt(end)! > 0xffff ? 2 : 1;
  return end;
};
const take = (value: string, length: number) => value.slice(0, findEnd(value, length));
const skip = (value: string, length: number) => value.slice(findEnd(value, length));

const split = (value: string, delimiter: string): string[] => (delimiter ? value.split(delimiter) : [...value]);

/**
 * Makes the pattern count an emoji as one character. For that the engine's stricter mode is needed, which refuses a
 * backslash before characters such as "-". So these are written as codes, and a pattern that is refused all the same is
 * used in the ordinary mode.
 */
const toRegExp = (pattern: string): RegExp => {
  const strict = pattern.replace(/\\([^])/g, (escape, character: string) =>
    /[ !"#%&',:;<=>@_`~-]/.test(character) ? `\\x${character.charCodeAt(0).toString(16)}` : escape,
  );
  try {
    return new RegExp(strict, 'gu');
  } catch {
    return new RegExp(pattern, 'g');
  }
};

const ofText = (compute: (value: string) => string) => defineFunction(Text, [text], compute);

/** The position of the first match, 0 without one. */
const find = (wanted: string, value: string, start: number): number => {
  const at = value.indexOf(wanted, take(value, start - 1).length);
  return at < 0 ? 0 : count(value.slice(0, at)) + 1;
};

/** The text in small letters, of the same length: `toLowerCase` alone would make two characters of a Turkish İ. */
const fold = (value: string) => value.replaceAll('İ', 'i').toLowerCase();

const replaceMatches = (value: string, pattern: string, replacement: string): string => {
  const matches = toRegExp(pattern);
  // Too many replacements would fill the memory and end the whole process.
  checkLength((value.match(matches)?.length ?? 0) * replacement.length);
  return value.replace(matches, replacement);
};

/** Replaces every match, or only the one that the index names, counted from 1. */
const substitute = (value: string, oldText: string, newText: string, index: number): string => {
  if (!oldText) return value;
  const parts = value.split(oldText);
  const at = Math.trunc(index);
  if (!at) return parts.join(newText);
  if (at >= parts.length) return value;
  return parts.slice(0, at).join(oldText) + newText + parts.slice(at).join(oldText);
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
    skip(value, count(value) - Math.trunc(length)),
  ),
  [FunctionName.Replace]: defineFunction(Text, [text, number, number, text], (value, start, length, replacement) =>
    [take(value, start - 1), replacement, skip(skip(value, start - 1), length)].join(''),
  ),
  [FunctionName.RegExpReplace]: defineFunction(Text, [text, text, text], replaceMatches),
  [FunctionName.Substitute]: defineFunction(Text, [text, text, text, optional(number, 0)], substitute),
  [FunctionName.TextBefore]: defineFunction(Text, [text, text], (value, delimiter) => split(value, delimiter)[0]),
  [FunctionName.TextSplit]: defineFunction(
    () => ({ type: Text, isMultiple: true }),
    [text, text],
    (value, delimiter) => (value ? split(value, delimiter) : []),
  ),
  [FunctionName.Lower]: ofText((value) => value.toLowerCase()),
  [FunctionName.Upper]: ofText((value) => value.toUpperCase()),
  [FunctionName.Rept]: defineFunction(Text, [text, number], (value, times) => value.repeat(times)),
  [FunctionName.Trim]: ofText((value) => value.trim()),
  [FunctionName.Len]: defineFunction(Numeric, [text], count),
  // The function T gives a text as it is, and an empty text for any other value.
  [FunctionName.T]: defineFunction(Text, [anything], (value, context) =>
    value.type === Text ? toText(value, context) : '',
  ),
  [FunctionName.EncodeUrlComponent]: ofText(encodeURIComponent),
};
