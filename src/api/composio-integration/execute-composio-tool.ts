import { z } from 'zod';

import { jsonBody, jsonResponse, registerRoute } from '../route';

/** For code that runs with a token of the user, an app or a routine. The client does not call it. */
export const EXECUTE_COMPOSIO_TOOL = '/user-integrations/composio/tools/execute';

export const executeComposioToolRoSchema = z.object({
  toolSlug: z.string().min(1).meta({ description: 'Tool slug from a search, e.g. GITHUB_GET_THE_AUTHENTICATED_USER' }),
  arguments: z.record(z.string(), z.unknown()).default({}).meta({ description: "The tool's input" }),
  alias: z.string().optional().meta({
    description:
      'In an app or routine run, the alias the connection is granted under; needed only when the resource holds several for the toolkit',
  }),
  connectionId: z.string().optional().meta({
    description:
      "In the caller's own run, the connection (user_integration id) to run through; needed only when the caller holds several accounts for the toolkit, from a search result's `accounts`",
  }),
});
export type IExecuteComposioToolRo = z.input<typeof executeComposioToolRoSchema>;

export const executeComposioToolVoSchema = z.object({
  data: z.unknown(),
  error: z.string().nullable(),
  logId: z.string().optional().meta({ description: 'Handle for this call in the Composio dashboard' }),
});
export type IExecuteComposioToolVo = z.infer<typeof executeComposioToolVoSchema>;

export const executeComposioToolRoute = registerRoute({
  method: 'post',
  path: EXECUTE_COMPOSIO_TOOL,
  summary: 'Execute a Composio tool',
  description:
    "Run one tool through the caller's Composio connections, or, from a token minted for an app or routine run, through a connection granted to that resource. The toolkit must be on the deployment allowlist.",
  request: { body: jsonBody(executeComposioToolRoSchema) },
  responses: { 200: jsonResponse('Tool result', executeComposioToolVoSchema) },
  tags: ['user-integration'],
});
