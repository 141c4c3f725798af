/** The sizes of the second GPT Image generation, with the ratio that each stands for. */
const PRESET_RATIOS = {
  standard: {
    '1024x1024': '1:1',
    '1536x1024': '3:2',
    '1024x1536': '2:3',
    '1024x768': '4:3',
    '768x1024': '3:4',
    '1024x672': '3:2',
    '672x1024': '2:3',
    '1280x720': '16:9',
    '720x1280': '9:16',
  },
  '2K': {
    '2048x1152': '16:9',
    '1152x2048': '9:16',
    '2048x2048': '1:1',
    '2048x1536': '4:3',
    '1536x2048': '3:4',
    '2048x1360': '3:2',
    '1360x2048': '2:3',
  },
  '4K': {
    '2880x2880': '1:1',
    '3504x2336': '3:2',
    '2336x3504': '2:3',
    '3264x2448': '4:3',
    '2448x3264': '3:4',
    '3840x2160': '16:9',
    '2160x3840': '9:16',
  },
} as const;

export const OPENAI_GPT_IMAGE_2_SIZE_TIERS = ['standard', '2K', '4K'] as const;

export const OPENAI_GPT_IMAGE_2_PRESETS = OPENAI_GPT_IMAGE_2_SIZE_TIERS.flatMap((tier) =>
  Object.entries(PRESET_RATIOS[tier]).map(([size, ratio]) => ({ size, ratio, tier })),
);

export const OPENAI_GPT_IMAGE_2_SIZES = OPENAI_GPT_IMAGE_2_PRESETS.map(({ size }) => size);

export const OPENAI_GPT_IMAGE_2_SIZE_META = Object.fromEntries(
  OPENAI_GPT_IMAGE_2_PRESETS.map(({ size, ratio, tier }) => [size, { ratio, tier }]),
);

export const isOpenAIGptImage2Size = (size: string) => OPENAI_GPT_IMAGE_2_SIZES.includes(size);

export const getOpenAIGptImage2SizeMeta = (size = '') =>
  isOpenAIGptImage2Size(size) ? OPENAI_GPT_IMAGE_2_SIZE_META[size] : undefined;
