import { z } from 'zod';

/** Marks the messages with which an artifact's frame and its host find each other. */
export const ARTIFACT_BRIDGE_SOURCE = 'orvane-artifact';
export const ARTIFACT_BRIDGE_PROTOCOL_VERSION = 1;

/** What the frame may do; all that is not named here is withheld from it. */
export const ARTIFACT_SANDBOX_CAPABILITIES = 'allow-scripts allow-modals';

/** A path on the server's origin, not one below "/api". */
export const ARTIFACT_VENDOR_PATH = '/api/artifact-vendor';

export const artifactThemeSchema = z.enum(['light', 'dark']);
export type IArtifactTheme = z.infer<typeof artifactThemeSchema>;

/** The frame has loaded and listens. */
export const artifactReadyMessageSchema = z.object({
  source: z.literal(ARTIFACT_BRIDGE_SOURCE),
  type: z.literal('ready'),
  protocolVersion: z.number().int().min(1),
});
export type IArtifactReadyMessage = z.infer<typeof artifactReadyMessageSchema>;

/** The host's answer. */
export const artifactInitMessageSchema = z.object({
  source: z.literal(ARTIFACT_BRIDGE_SOURCE),
  type: z.literal('init'),
  theme: artifactThemeSchema,
});
export type IArtifactInitMessage = z.infer<typeof artifactInitMessageSchema>;

/** What the frame reports later. These carry no marker: a host has to compare the window that they come from. */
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
