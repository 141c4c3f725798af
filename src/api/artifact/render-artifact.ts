import { z } from 'zod';

import { registerRoute } from '../route';

/** The address for a frame. It needs a render token, and accepts no cookie. */
export const RENDER_ARTIFACT = '/artifact/{artifactId}/versions/{version}/render';

export const renderArtifactRoute = registerRoute({
  method: 'get',
  path: RENDER_ARTIFACT,
  description: 'Render a version as a wrapped, sandboxed HTML document',
  request: {
    params: z.object({ artifactId: z.string(), version: z.string() }),
    query: z.object({ token: z.string().meta({ description: 'A token of the render-token endpoint' }) }),
  },
  responses: { 200: { description: 'An HTML document' } },
  tags: ['artifact'],
});
