import type { IMAGE_RESOLUTIONS, ImageQuality } from '@/core/fields/ai-image';

import type { IImageDimensions } from './image-dimensions';

/** A model that can draw. Where a property is missing, nothing is known about it. */
export interface ImageModelConfig extends IImageDimensions {
  provider: string;
  /** The id of the model at its provider. */
  model: string;
  displayName: string;
  /** Whether a request names a size or an aspect ratio. A "flexible" model needs neither. */
  sizeType: 'size' | 'aspectRatio' | 'both' | 'flexible';
  supportsAutoSize?: boolean;
  supportsAutoAspectRatio?: boolean;
  supportedResolutions?: readonly (typeof IMAGE_RESOLUTIONS)[number][];
  supportsQuality?: boolean;
  /** When this is missing, all qualities are supported. */
  supportedQualities?: readonly ImageQuality[];
  supportsStyle?: boolean;
  supportsSeed?: boolean;
  maxImagesPerCall?: number;
  /** A "language" model writes text, and draws images within it. */
  modelType: 'image' | 'language';
  outputMediaType?: string;
  tags?: readonly string[];
  notes?: string;
}
