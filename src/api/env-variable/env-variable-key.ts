import { z } from 'zod';

const KEY_PATTERN = /^[A-Z][A-Z0-9_]{0,63}$/;

export const envVariableKeySchema = z
  .string()
  .regex(KEY_PATTERN, `Key must match ${KEY_PATTERN.source}`)
  .meta({ example: 'API_KEY' });
