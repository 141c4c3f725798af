import { DEFAULT_ASPECT_RATIO_CANDIDATES, RANGE_IMAGE_SIZE_CANDIDATES } from './dimension-lists';

/** The limits for both the width and the height. */
export interface ImageSizeRange {
  min: number;
  max: number;
  multipleOf?: number;
  maxPixels?: number;
}

/** The narrowest and the widest aspect ratio. */
export interface AspectRatioRange {
  min: string;
  max: string;
  notes?: string;
}

/** The sizes and aspect ratios that a model can draw. Sizes are written as "1024x1536", ratios as "16:9". */
export interface IImageDimensions {
  supportedSizes?: readonly string[];
  sizeRange?: ImageSizeRange;
  supportedAspectRatios?: readonly string[];
  aspectRatioRange?: AspectRatioRange;
  defaultSize?: string;
  defaultAspectRatio?: string;
}

const SIZE_RE = /^\d+x\d+$/;
const RATIO_RE = /^\d+(?:\.\d+)?:\d+(?:\.\d+)?$/;

export function isImageSizeSupported({ supportedSizes, sizeRange }: IImageDimensions, size = ''): boolean {
  if (!SIZE_RE.test(size)) return false;
  if (supportedSizes?.includes(size)) return true;
  if (!sizeRange) return false;
  const { min, max, multipleOf = 0, maxPixels = 0 } = sizeRange;
  const [width, height] = size.split('x').map(Number);
  const fits = (side: number) => side > 0 && side >= min && side <= max && !(multipleOf && side % multipleOf);
  return fits(width) && fits(height) && !(maxPixels && width * height > maxPixels);
}

/** The width divided by the height. A ratio with a zero gives NaN, with which every comparison fails. */
function quotientOf(ratio: string): number {
  const [width, height] = ratio.split(':').map(Number);
  return width && height ? width / height : NaN;
}

export function isAspectRatioSupported(
  { supportedAspectRatios, aspectRatioRange }: IImageDimensions,
  ratio = '',
): boolean {
  if (!RATIO_RE.test(ratio)) return false;
  if (supportedAspectRatios?.includes(ratio)) return true;
  if (!aspectRatioRange) return false;
  const quotient = quotientOf(ratio);
  return quotientOf(aspectRatioRange.min) <= quotient && quotient <= quotientOf(aspectRatioRange.max);
}

/** The sizes to offer. A model may accept more. */
export function getImageSizeCandidates(dimensions: IImageDimensions): readonly string[] {
  if (dimensions.supportedSizes?.length) return dimensions.supportedSizes;
  return RANGE_IMAGE_SIZE_CANDIDATES.filter((size) => isImageSizeSupported(dimensions, size));
}

/** The ratios to offer. A model may accept more. */
export function getImageAspectRatioCandidates(dimensions: IImageDimensions): readonly string[] {
  if (dimensions.supportedAspectRatios?.length) return dimensions.supportedAspectRatios;
  return DEFAULT_ASPECT_RATIO_CANDIDATES.filter((ratio) => isAspectRatioSupported(dimensions, ratio));
}

export function getDefaultImageDimension({
  defaultSize,
  defaultAspectRatio,
}: IImageDimensions): { size: string } | { aspectRatio: string } {
  if (!defaultSize && defaultAspectRatio) return { aspectRatio: defaultAspectRatio };
  return { size: defaultSize || '1024x1024' };
}

const SIDE_STEP = 64;

/** A size with this aspect ratio, whose longer side has about `base` pixels. */
export function aspectRatioToSize(ratio: string, base = 1024): string {
  const quotient = quotientOf(ratio);
  const sides = quotient >= 1 ? [base, base / quotient] : [base * quotient, base];
  return sides.map((side) => Math.max(1, Math.round(Math.round(side) / SIDE_STEP)) * SIDE_STEP).join('x');
}
