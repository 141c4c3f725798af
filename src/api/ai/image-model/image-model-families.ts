import { ImageQuality } from '@/core/fields/ai-image';

import {
  BFL_ASPECT_RATIO_PRESETS,
  BFL_ASPECT_RATIO_RANGE,
  DEEPINFRA_STABILITY_ASPECT_RATIOS,
  DIMENSION_RANGE_256_1440_MULTIPLE_32,
  FIREWORKS_1024_SIZES,
  FIREWORKS_FLUX_ASPECT_RATIOS,
  GEMINI_IMAGE_ASPECT_RATIOS,
  GOOGLE_IMAGEN_ASPECT_RATIOS,
  OPENAI_DALLE2_SIZES,
  OPENAI_DALLE3_SIZES,
  OPENAI_GPT_IMAGE_SIZES,
  RECRAFT_V4_PRO_SIZES,
  RECRAFT_V4_SIZES,
  REPLICATE_FLUX_SCHNELL_ASPECT_RATIOS,
  REPLICATE_RECRAFT_SIZES,
  SEEDREAM_5_PRO_SIZES,
  STANDARD_ASPECT_RATIOS,
  TOGETHERAI_SQUARE_SIZES,
  XAI_GROK_2_ASPECT_RATIOS,
  XAI_GROK_ASPECT_RATIOS,
} from './dimension-lists';
import { OPENAI_GPT_IMAGE_2_SIZES } from './gpt-image-2-sizes';
import type { ImageModelConfig } from './image-model-config';

/** The properties that all models of a family share. */
type IFamily = Omit<ImageModelConfig, 'model' | 'displayName' | 'modelType'> &
  Partial<Pick<ImageModelConfig, 'modelType'>>;

const SQUARE = '1024x1024';

const inSizes = (supportedSizes: readonly string[]) => ({
  sizeType: 'size' as const,
  supportedSizes,
  defaultSize: supportedSizes.includes(SQUARE) ? SQUARE : supportedSizes[0],
});

const inRatios = (supportedAspectRatios: readonly string[]) => ({
  sizeType: 'aspectRatio' as const,
  supportedAspectRatios,
  defaultAspectRatio: '1:1',
});

const GROK = {
  provider: 'xai',
  supportsAutoAspectRatio: true,
  supportedResolutions: ['1K', '2K'],
  maxImagesPerCall: 10,
  tags: ['image-generation'],
} as const;

const GPT_IMAGE = {
  provider: 'openai',
  supportsAutoSize: true,
  supportsQuality: true,
  supportsStyle: true,
  tags: ['image-generation'],
} as const;

const GEMINI = {
  provider: 'google',
  sizeType: 'flexible',
  supportedAspectRatios: GEMINI_IMAGE_ASPECT_RATIOS,
  modelType: 'language',
  tags: ['image-generation'],
  notes: 'Multimodal LLM with image generation via generateText',
} as const;

export const IMAGE_MODEL_FAMILIES = {
  grok: { ...GROK, ...inRatios(XAI_GROK_ASPECT_RATIOS), supportsQuality: false },
  grok2: {
    ...GROK,
    ...inRatios(XAI_GROK_2_ASPECT_RATIOS),
    supportsQuality: true,
    supportedQualities: [ImageQuality.Low, ImageQuality.Medium],
  },
  gptImage2: { ...GPT_IMAGE, sizeType: 'size', supportedSizes: OPENAI_GPT_IMAGE_2_SIZES },
  gptImage1: { ...GPT_IMAGE, ...inSizes(OPENAI_GPT_IMAGE_SIZES) },
  dallE3: {
    provider: 'openai',
    ...inSizes(OPENAI_DALLE3_SIZES),
    maxImagesPerCall: 1,
    supportsQuality: true,
    supportsStyle: true,
    supportsSeed: true,
  },
  dallE2: { provider: 'openai', ...inSizes(OPENAI_DALLE2_SIZES), maxImagesPerCall: 10 },
  novaCanvas: {
    provider: 'amazonBedrock',
    sizeType: 'both',
    sizeRange: { min: 320, max: 4096, multipleOf: 16, maxPixels: 4_200_000 },
    aspectRatioRange: { min: '1:4', max: '4:1', notes: '1:4 to 4:1' },
  },
  fal: { provider: 'fal', ...inRatios(STANDARD_ASPECT_RATIOS) },
  deepinfraStability: { provider: 'deepinfra', ...inRatios(DEEPINFRA_STABILITY_ASPECT_RATIOS) },
  deepinfraFlux: { provider: 'deepinfra', sizeType: 'flexible', sizeRange: DIMENSION_RANGE_256_1440_MULTIPLE_32 },
  replicateFlux: { provider: 'replicate', ...inRatios(REPLICATE_FLUX_SCHNELL_ASPECT_RATIOS) },
  replicateRecraft: { provider: 'replicate', ...inSizes(REPLICATE_RECRAFT_SIZES) },
  gemini1K: { ...GEMINI, supportedResolutions: ['1K'] },
  gemini4K: { ...GEMINI, supportedResolutions: ['1K', '2K', '4K'] },
  googleImagen: { provider: 'google', ...inRatios(GOOGLE_IMAGEN_ASPECT_RATIOS) },
  seedream: { provider: 'bytedance', ...inRatios(STANDARD_ASPECT_RATIOS) },
  seedream5Pro: {
    provider: 'bytedance',
    ...inSizes(SEEDREAM_5_PRO_SIZES),
    maxImagesPerCall: 1,
    tags: ['image-generation'],
  },
  muse: { provider: 'meta', sizeType: 'flexible', tags: ['image-generation', 'vision'] },
  arrow: { provider: 'quiverai', sizeType: 'flexible', outputMediaType: 'image/svg+xml', tags: ['image-generation'] },
  vertexImagen: { provider: 'googleVertex', ...inRatios(GOOGLE_IMAGEN_ASPECT_RATIOS) },
  fireworksFlux: { provider: 'fireworks', ...inRatios(FIREWORKS_FLUX_ASPECT_RATIOS) },
  fireworks1024: { provider: 'fireworks', ...inSizes(FIREWORKS_1024_SIZES) },
  luma: { provider: 'luma', ...inRatios(STANDARD_ASPECT_RATIOS) },
  together: { provider: 'togetherai', ...inSizes(TOGETHERAI_SQUARE_SIZES) },
  bfl: { provider: 'bfl', ...inRatios(BFL_ASPECT_RATIO_PRESETS), aspectRatioRange: BFL_ASPECT_RATIO_RANGE },
  prodia: { provider: 'prodia', ...inRatios(REPLICATE_FLUX_SCHNELL_ASPECT_RATIOS) },
  recraft3: { provider: 'recraft', ...inSizes(REPLICATE_RECRAFT_SIZES) },
  recraft4: { provider: 'recraft', ...inSizes(RECRAFT_V4_SIZES) },
  recraft4Pro: { provider: 'recraft', ...inSizes(RECRAFT_V4_PRO_SIZES) },
} satisfies Record<string, IFamily>;
