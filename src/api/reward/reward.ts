import { z } from 'zod';

export enum IRewardStatus {
  Pending = 'pending',
  Approved = 'approved',
  Rejected = 'rejected',
}

export enum IRewardType {
  Credit = 'credit',
}

export enum IRewardSourceType {
  SocialShare = 'socialShare',
  System = 'system',
  Welcome = 'welcome',
}

export enum ISocialPlatform {
  X = 'x',
  LinkedIn = 'linkedin',
}

const verifyResultSchema = z.object({
  isValid: z.boolean(),
  fetchFailed: z.boolean().optional(),
  errors: z
    .array(
      z.object({
        message: z.string(),
        localization: z.object({ i18nKey: z.string(), context: z.record(z.string(), z.any()).optional() }).optional(),
      }),
    )
    .optional(),
});

/** A post about the platform, with the result of its verification. */
export const socialShareMetaDataSchema = z.object({
  platform: z.enum(ISocialPlatform),
  postUrl: z.string().meta({ description: 'As its author typed it: check the scheme before it becomes a link' }),
  postId: z.string().optional(),
  snapshotId: z.string().optional(),
  snapshotProvider: z.string().optional(),
  content: z.string().optional(),
  username: z.string().optional(),
  followerCount: z.number().optional(),
  resubmitCount: z.number().optional(),
  verifyResult: verifyResultSchema.optional(),
});
