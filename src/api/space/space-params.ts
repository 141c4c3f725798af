import { z } from 'zod';

export const spaceParamsSchema = z.object({ spaceId: z.string() });

export const spaceInvitationParamsSchema = z.object({ spaceId: z.string(), invitationId: z.string() });

export const spaceIntegrationParamsSchema = z.object({ spaceId: z.string(), integrationId: z.string() });

export const spaceMigrationParamsSchema = z.object({ spaceId: z.string(), jobId: z.string() });
