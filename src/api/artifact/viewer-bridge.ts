import { z } from 'zod';

/**
 * The `source` of the first messages between the frame of an artifact and its host, by which they recognise each other.
 */
export const ARTIFACT_BRIDGE_SOURCE = 'orvane-artifact';
export const ARTIFACT_BRIDGE_PROTOCOL_VERSION = 1;

/** The only things that the frame may do. */
export const ARTIFACT_SANDBOX_CAPABILITIES = 'allow-scripts allow-modals';

/** This path is put behind the origin of the server, and not behind the base address of the client. */
export const ARTIFACT_VENDOR_PATH = '/api/artifact-vendor';

export const artifactThemeSchema = z.enum(['light', 'dark']);
export type IArtifactTheme = z.infer<typeof artifactThemeSchema>;

/** The first message of the frame: it has loaded and listens. */
export const artifactReadyMessageSchema = z.object({
  source: z.literal(ARTIFACT_BRIDGE_SOURCE),
  type: z.literal('ready'),
  protocolVersion: z.number().int().min(1),
});
export type IArtifactReadyMessage = z.infer<typeof artifactReadyMessageSchema>;

/** The answer of the host. */
export const artifactInitMessageSchema = z.object({
  source: z.literal(ARTIFACT_BRIDGE_SOURCE),
  type: z.literal('init'),
  theme: artifactThemeSchema,
});
export type IArtifactInitMessage = z.infer<typeof artifactInitMessageSchema>;

/** The later messages of the frame. They have no `source`, so the host has to check from which window they come. */
export const artifactChildMessageSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('resize'), height: z.number().min(0).max(100_000) }),
  z.object({ type: z.literal('error'), message: z.string().max(10_000), stack: z.string().max(20_000).optional() }),
  z.object({ type: z.literal('open-external'), href: z.string().max(4096) }),
]);
export type IArtifactChildMessage = z.infer<typeof artifactChildMessageSchema>;

export const artifactHostMessageSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('theme'), theme: artifactThemeSchema }),
]);
export type IArtifactHostMessage = z.infer<typeof artifactHostMessageSchema>;
