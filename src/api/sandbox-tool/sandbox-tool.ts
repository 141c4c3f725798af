import { z } from 'zod';

import { SANDBOX_PERSISTENT_HOME_ROOTS } from './home-volumes';
import { sandboxToolScopeSchema } from './sandbox-tool-scope';

export const SANDBOX_TOOL_MAX_PATHS = 10;

export const sandboxToolNameSchema = z
  .string()
  .min(1)
  .max(100)
  .regex(/^[a-zA-Z\d][\w@./-]*$/, 'Name must be a tool-like identifier');

export const sandboxToolCommandSchema = z
  .string()
  .min(1)
  .max(2000)
  .meta({ description: 'Sets the tool up. It should refer to secrets by environment variables ($NAME).' });

const SINGLE_LINE = /^[^\p{Cc}\p{Zl}\p{Zp}]*$/u;

export const sandboxToolDescriptionSchema = z
  .string()
  .min(1)
  .max(200)
  .regex(SINGLE_LINE, 'Description must be a single line without control or separator characters')
  // The pattern is given once more as metadata, since the API document would otherwise show its flag as a part of it.
  .meta({ pattern: SINGLE_LINE.source });

const isShared = (path: string) => path === '.local' || path === '.cache';
const isHiddenDirectory = (path: string) => /^\.[^./]+$/.test(path);
const isLocalDirectory = (path: string) => /^\.local\/(share|state)\/[^./][^/]*$/.test(path);

export const sandboxToolPathSchema = z
  .string()
  .min(1)
  .max(255)
  .refine(
    (path) => !SANDBOX_PERSISTENT_HOME_ROOTS.includes(path.split('/')[0]),
    'Already persistent or reserved — nothing to do',
  )
  .refine(
    (path) => !isShared(path) && (isHiddenDirectory(path) || isLocalDirectory(path)),
    "Not a tool's own state directory: persist ~/.<tool> or ~/.local/share/<tool>. Shared roots, installed programs and caches belong in the setup command",
  )
  .meta({ description: 'Relative to the home' });

export const sandboxToolPathsSchema = z
  .array(sandboxToolPathSchema)
  .max(SANDBOX_TOOL_MAX_PATHS)
  .meta({ description: 'What the tool stores: linked back into every rebuilt home' });

export const sandboxToolVoSchema = z.object({
  id: z.string(),
  scopeType: sandboxToolScopeSchema,
  scopeId: z.string(),
  name: z.string(),
  command: z.string().nullish(),
  description: z.string().nullish(),
  paths: z.array(z.string()),
  createdTime: z.string(),
});
export type ISandboxToolVo = z.infer<typeof sandboxToolVoSchema>;
