import { z } from 'zod';

const isTextOrNumber = (value: unknown): value is string | number =>
  typeof value === 'string' || typeof value === 'number';

const text = z.string().optional().catch(undefined);
const list = z.array(z.unknown()).catch([]);

/** What an outside catalogue says of a parameter. Whatever makes no sense there counts as not said. */
export const paramSchema = z
  .object({
    type: text,
    items: z.object({ type: text }).optional().catch(undefined),
    enum: list.transform((values) => values.filter(isTextOrNumber)),
    title: text,
    description: text,
    examples: list,
    default: z.unknown(),
  })
  .partial()
  .catch({});
export type ParamSchema = z.infer<typeof paramSchema>;

export const isEmptyParam = (value: unknown): boolean => value === undefined || value === null || value === '';

export const isStringList = ({ type, items }: ParamSchema): boolean =>
  type === 'array' && (items?.type ?? 'string') === 'string';

export const isNumber = ({ type }: ParamSchema): boolean => type === 'number' || type === 'integer';

export const isTyped = (schema: ParamSchema): boolean => schema.type === 'string' || isNumber(schema);

/** A value as the user reads and types it. */
export function paramText(schema: ParamSchema, value: unknown): string {
  if (value === undefined || value === null) return '';
  if (isStringList(schema)) return Array.isArray(value) ? value.join(', ') : '';
  return isTyped(schema) ? String(value) : JSON.stringify(value, null, 2);
}

/** A text without a value gives neither a value nor an error. */
export interface ParsedParam {
  value?: unknown;
  isInvalid?: boolean;
}

/** The commas of all keyboards: Arabic, Chinese and Japanese ones have signs of their own. */
const COMMA = /[,،，、]/;

export function parseParam(schema: ParamSchema, typed: string): ParsedParam {
  const trimmed = typed.trim();
  if (!trimmed) return {};
  if (isStringList(schema)) {
    const items = trimmed.split(COMMA).map((item) => item.trim());
    const value = items.filter(Boolean);
    return value.length ? { value } : {};
  }
  if (isNumber(schema)) {
    const value = Number(trimmed);
    return Number.isFinite(value) ? { value } : { isInvalid: true };
  }
  if (schema.type === 'string') return { value: typed };
  try {
    return { value: JSON.parse(trimmed) };
  } catch {
    return { isInvalid: true };
  }
}

/** What the field shows while it is empty. */
export function paramPlaceholder({ examples = [], default: standard }: ParamSchema): string {
  const example = [examples[0], standard].find(isTextOrNumber);
  return example === undefined ? '' : String(example);
}
