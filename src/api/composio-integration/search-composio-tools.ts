import { z } from 'zod';

import { jsonBody, jsonResponse, registerRoute } from '../route';

/** For code that runs with a token of the user, an app or a routine. The client does not call it. */
export const SEARCH_COMPOSIO_TOOLS = '/user-integrations/composio/tools/search';

export const searchComposioToolsRoSchema = z.object({
  query: z.string().min(1).meta({ description: 'What the caller is trying to do, in natural language' }),
});
export type ISearchComposioToolsRo = z.infer<typeof searchComposioToolsRoSchema>;

export const searchComposioToolsVoSchema = z.object({
  result: z.unknown().meta({ description: 'The matching tools, their schemas and a suggested plan' }),
  connectable: z
    .array(z.object({ toolkit: z.string(), name: z.string() }))
    .meta({ description: 'Toolkits that the caller could connect for the task' }),
  granted: z
    .array(z.object({ toolkit: z.string(), aliases: z.array(z.string()) }))
    .optional()
    .meta({ description: 'In an app or routine run: the toolkits granted to it, and their aliases there' }),
  accounts: z
    .array(
      z.object({
        toolkit: z.string(),
        connections: z.array(z.object({ id: z.string(), name: z.string(), displayName: z.string().optional() })),
      }),
    )
    .optional()
    .meta({ description: "The caller's connections of each toolkit" }),
});
export type ISearchComposioToolsVo = z.infer<typeof searchComposioToolsVoSchema>;

export const searchComposioToolsRoute = registerRoute({
  method: 'post',
  path: SEARCH_COMPOSIO_TOOLS,
  summary: 'Search Composio tools',
  description:
    'Discover tools for a task. Callers must never hardcode a tool slug — resolve it here first. From a token minted for an app or routine run the search covers the apps granted to that resource and names their aliases under `granted`.',
  request: { body: jsonBody(searchComposioToolsRoSchema) },
  responses: { 200: jsonResponse('Matching tools, their schemas and a suggested plan', searchComposioToolsVoSchema) },
  tags: ['user-integration'],
});
