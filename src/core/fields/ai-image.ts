/** What an image model can be asked for. */
export enum ImageQuality {
  Low = 'low',
  Medium = 'medium',
  High = 'high',
}

export const IMAGE_RESOLUTIONS = ['1K', '2K', '4K'] as const;

export const RESOLUTION_PIXEL_MAP: Record<(typeof IMAGE_RESOLUTIONS)[number], number> = {
  '1K': 1024,
  '2K': 2048,
  '4K': 4096,
};

export const IMAGE_ASPECT_RATIOS = ['1:1', '16:9', '9:16', '4:3', '3:4', '21:9', '2:3', '3:2'] as const;
