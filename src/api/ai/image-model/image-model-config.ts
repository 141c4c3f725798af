import type { IMAGE_RESOLUTIONS, ImageQuality } from '@/core/fields/ai-image';

import type { IImageDimensions } from './image-dimensions';

/** What is known of a model that draws. A member that is left out is not known. */
export interface ImageModelConfig extends IImageDimensions {
  provider: string;
  /** The id that the provider knows it by. */
  model: string;
  displayName: string;
  /** How it is told what to draw on: "flexible" models take it as it comes. */
  sizeType: 'size' | 'aspectRatio' | 'both' | 'flexible';
  supportsAutoSize?: boolean;
  supportsAutoAspectRatio?: boolean;
  supportedResolutions?: readonly (typeof IMAGE_RESOLUTIONS)[number][];
  supportsQuality?: boolean;
  /** All of them when left out. */
  supportedQualities?: readonly ImageQuality[];
  supportsStyle?: boolean;
  supportsSeed?: boolean;
  maxImagesPerCall?: number;
  /** A "language" model draws as a part of its text. */
  modelType: 'image' | 'language';
  outputMediaType?: string;
  tags?: readonly string[];
  notes?: string;
}
