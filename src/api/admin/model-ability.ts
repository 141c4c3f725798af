import { z } from 'zod';

/** In which ways a model accepts images or PDF files. */
export const abilityDetailSchema = z.object({
  url: z.boolean().optional().meta({ description: 'As a link' }),
  base64: z.boolean().optional().meta({ description: 'Inline as Base64' }),
});
type IAbilityDetail = z.infer<typeof abilityDetailSchema>;

const inputAbilitySchema = z.union([z.boolean(), abilityDetailSchema]).optional();

export const modelAbilitySchema = z.object({
  image: inputAbilitySchema,
  pdf: inputAbilitySchema,
  webSearch: z.boolean().optional(),
  toolCall: z.boolean().optional(),
  reasoning: z.boolean().optional(),
  imageGeneration: z.boolean().optional(),
});
export type IModelAbility = z.infer<typeof modelAbilitySchema>;

export const chatModelAbilitySchema = modelAbilitySchema;
export const chatModelAbilityType = modelAbilitySchema.keyof();

export const imageModelAbilitySchema = z.object({
  generation: z.boolean().optional().meta({ description: 'Makes images from text' }),
  imageToImage: z.boolean().optional().meta({ description: 'Takes images as input' }),
});
export type IImageModelAbility = z.infer<typeof imageModelAbilitySchema>;

const takes = (input?: boolean | IAbilityDetail) => (typeof input === 'object' ? input.url || input.base64 : input);

const unlessEmpty = (tags: string[]) => (tags.length ? tags : undefined);

export function getChatModelTagsFromAbility(ability?: IModelAbility): string[] | undefined {
  if (!ability) return undefined;
  const tags = {
    vision: takes(ability.image),
    'file-input': takes(ability.pdf),
    'tool-use': ability.toolCall,
    reasoning: ability.reasoning,
    'image-generation': ability.imageGeneration,
  };
  return unlessEmpty(Object.entries(tags).flatMap(([tag, has]) => (has ? tag : [])));
}

/** Sets the two tags that follow from the abilities, and keeps all other tags. */
export function getImageModelTagsFromAbility(
  ability?: IImageModelAbility,
  tags?: readonly string[],
): string[] | undefined {
  if (!ability) return tags && [...tags];
  const others = (tags ?? []).filter((tag) => tag !== 'image-generation' && tag !== 'vision');
  if (ability.generation) others.push('image-generation');
  if (ability.imageToImage) others.push('vision');
  return unlessEmpty(others);
}
