import { z } from 'zod';

/** The kind of an artifact's content. */
export enum ArtifactType {
  Html = 'html',
  Markdown = 'markdown',
}
export const artifactTypeSchema = z.enum(ArtifactType);

/** The state of one version of an artifact. */
export enum ArtifactStatus {
  Ready = 'ready',
  Failed = 'failed',
}

export const ARTIFACT_ID_PREFIX = 'art';

/** The largest content of one version. */
export const MAX_ARTIFACT_CONTENT_SIZE = 5 * 1024 * 1024;
