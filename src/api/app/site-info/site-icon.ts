/*
 * Limits the images that can serve as a site icon, by type and by size.
 */
import { z } from 'zod';

export const APP_SITE_ICON_EXT_BY_MIME = {
  'image/png': 'png',
  'image/jpeg': 'jpg',
  'image/webp': 'webp',
  'image/svg+xml': 'svg',
  'image/x-icon': 'ico',
  'image/vnd.microsoft.icon': 'ico',
} as const;
export const APP_SITE_ICON_MIME_TYPES = Object.keys(
  APP_SITE_ICON_EXT_BY_MIME,
) as (keyof typeof APP_SITE_ICON_EXT_BY_MIME)[];

/** The largest image, in bytes. */
export const APP_SITE_ICON_MAX_SIZE = 5 * 1024 * 1024;
/**
 * Base64 turns each started group of 3 bytes into 4 characters: 5,242,880 bytes make 1,747,627
 * groups, hence 6,990,508 characters.
 */
const MAX_BASE64_LENGTH = Math.ceil(APP_SITE_ICON_MAX_SIZE / 3) * 4;

export const appSiteIconSchema = z.object({
  content: z.string().max(MAX_BASE64_LENGTH).meta({ description: 'The image in Base64, without a "data:" prefix' }),
  mimeType: z.enum(APP_SITE_ICON_MIME_TYPES),
});
export type IAppSiteIcon = z.infer<typeof appSiteIconSchema>;
