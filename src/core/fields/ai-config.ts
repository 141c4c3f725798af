import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { IMAGE_RESOLUTIONS, ImageQuality } from './ai-image';
import { FieldType } from './field-type';

/** What the AI does to fill a field. */
export enum FieldAIActionType {
  Summary = 'summary',
  Translation = 'translation',
  Improvement = 'improvement',
  Extraction = 'extraction',
  Classification = 'classification',
  Tag = 'tag',
  Customization = 'customization',
  ImageGeneration = 'imageGeneration',
  ImageCustomization = 'imageCustomization',
  Rating = 'rating',
}

export const commonFieldAIConfig = z.object({
  modelKey: z.string(),
  isAutoFill: z.boolean().nullish(),
  attachPrompt: z.string().optional(),
});

const sourceFieldId = z.string().startsWith(IdPrefix.Field);

const readsField = <Action extends FieldAIActionType>(action: Action) =>
  commonFieldAIConfig.extend({ type: z.literal(action), sourceFieldId });

const followsPrompt = <Action extends FieldAIActionType>(action: Action) =>
  commonFieldAIConfig.extend({ type: z.literal(action), prompt: z.string() });

export const textFieldExtractInfoAIConfigSchema = readsField(FieldAIActionType.Extraction);
export const textFieldSummarizeAIConfigSchema = readsField(FieldAIActionType.Summary);
export const textFieldTranslateAIConfigSchema = readsField(FieldAIActionType.Translation).extend({
  targetLanguage: z.string(),
});
export const textFieldImproveTextAIConfigSchema = readsField(FieldAIActionType.Improvement);
export const textFieldCustomizeAIConfigSchema = followsPrompt(FieldAIActionType.Customization).extend({
  prompt: z.string().meta({
    description:
      'The prompt to use for the AI operation, use {fieldId} to reference the field in the table, example: "Summarize the content of {fieldId} into 100 words"\n',
  }),
});
export const textFieldAIConfigSchema = z.discriminatedUnion('type', [
  textFieldExtractInfoAIConfigSchema,
  textFieldSummarizeAIConfigSchema,
  textFieldTranslateAIConfigSchema,
  textFieldImproveTextAIConfigSchema,
  textFieldCustomizeAIConfigSchema,
]);

const onlyAllowConfiguredOptions = z.boolean().optional();

export const singleSelectFieldClassifyAIConfigSchema = readsField(FieldAIActionType.Classification);
export const singleSelectFieldCustomizeAIConfigSchema = followsPrompt(FieldAIActionType.Customization).extend({
  onlyAllowConfiguredOptions,
});
export const singleSelectFieldAIConfigSchema = z.discriminatedUnion('type', [
  singleSelectFieldClassifyAIConfigSchema,
  singleSelectFieldCustomizeAIConfigSchema,
]);

export const multipleSelectFieldTagAIConfigSchema = readsField(FieldAIActionType.Tag);
export const multipleSelectFieldCustomizeAIConfigSchema = singleSelectFieldCustomizeAIConfigSchema;
export const multipleSelectFieldAIConfigSchema = z.discriminatedUnion('type', [
  multipleSelectFieldTagAIConfigSchema,
  multipleSelectFieldCustomizeAIConfigSchema,
]);

export const ratingFieldRatingAIConfigSchema = readsField(FieldAIActionType.Rating);
export const ratingFieldCustomizeAIConfigSchema = followsPrompt(FieldAIActionType.Customization);
export const ratingFieldAIConfigSchema = z.discriminatedUnion('type', [
  ratingFieldRatingAIConfigSchema,
  ratingFieldCustomizeAIConfigSchema,
]);

export const dateFieldExtractionAIConfigSchema = readsField(FieldAIActionType.Extraction);
export const dateFieldCustomizeAIConfigSchema = followsPrompt(FieldAIActionType.Customization);
export const dateFieldAIConfigSchema = z.discriminatedUnion('type', [
  dateFieldExtractionAIConfigSchema,
  dateFieldCustomizeAIConfigSchema,
]);

export const attachmentFieldAIConfigBaseSchema = commonFieldAIConfig.extend({
  n: z.number().min(1).max(10).optional(),
  size: z
    .string()
    .regex(/^\d+x\d+$/, 'Size must be in "widthxheight" format, e.g., "1024x1024"')
    .optional(),
  quality: z.enum(ImageQuality).optional(),
  aspectRatio: z
    .string()
    .regex(/^\d+(\.\d+)?:\d+(\.\d+)?$/, 'Aspect ratio must be in "width:height" format, e.g., "16:9"')
    .optional(),
  resolution: z.enum(IMAGE_RESOLUTIONS).optional(),
});
export const attachmentFieldGenerateImageAIConfigSchema = attachmentFieldAIConfigBaseSchema.extend({
  type: z.literal(FieldAIActionType.ImageGeneration),
  sourceFieldId,
});
export const attachmentFieldCustomizeAIConfigSchema = attachmentFieldAIConfigBaseSchema.extend({
  type: z.literal(FieldAIActionType.ImageCustomization),
  prompt: z.string(),
});
export const attachmentFieldAIConfigSchema = z.discriminatedUnion('type', [
  attachmentFieldGenerateImageAIConfigSchema,
  attachmentFieldCustomizeAIConfigSchema,
]);

/** The AI settings of a field whose type is not known: those of all types together. */
export const fieldAIConfigSchema = z.discriminatedUnion('type', [
  textFieldExtractInfoAIConfigSchema,
  textFieldSummarizeAIConfigSchema,
  textFieldTranslateAIConfigSchema,
  textFieldImproveTextAIConfigSchema,
  textFieldCustomizeAIConfigSchema.extend({ onlyAllowConfiguredOptions }),
  singleSelectFieldClassifyAIConfigSchema,
  multipleSelectFieldTagAIConfigSchema,
  attachmentFieldGenerateImageAIConfigSchema,
  attachmentFieldCustomizeAIConfigSchema,
  ratingFieldRatingAIConfigSchema,
]);
export type IFieldAIConfig = z.infer<typeof fieldAIConfigSchema>;

const byFieldType: Partial<Record<FieldType, z.ZodType<IFieldAIConfig>>> = {
  [FieldType.SingleLineText]: textFieldAIConfigSchema,
  [FieldType.LongText]: textFieldAIConfigSchema,
  [FieldType.SingleSelect]: singleSelectFieldAIConfigSchema,
  [FieldType.MultipleSelect]: multipleSelectFieldAIConfigSchema,
  [FieldType.Attachment]: attachmentFieldAIConfigSchema,
  [FieldType.Rating]: ratingFieldAIConfigSchema,
  [FieldType.Number]: ratingFieldAIConfigSchema,
  [FieldType.Date]: dateFieldAIConfigSchema,
};

/** The AI settings that a field of this type may have; the other types have none. */
export const getAiConfigSchema = (type: FieldType): z.ZodType<IFieldAIConfig | undefined> =>
  byFieldType[type] ?? z.undefined();
