import { FieldAIActionType, getAiConfigSchema } from './ai-config';
import { explainRefusal, findMissingTexts, type IFieldProblem, readProperty } from './field-problem';
import type { IFieldDefinition } from './field-requests';

const source = ['aiConfig.sourceFieldId'];
const prompt = ['aiConfig.prompt'];

const requiredTexts: Record<FieldAIActionType, string[]> = {
  [FieldAIActionType.Summary]: source,
  [FieldAIActionType.Translation]: [...source, 'aiConfig.targetLanguage'],
  [FieldAIActionType.Improvement]: source,
  [FieldAIActionType.Extraction]: source,
  [FieldAIActionType.Classification]: source,
  [FieldAIActionType.Tag]: source,
  [FieldAIActionType.Customization]: prompt,
  [FieldAIActionType.ImageGeneration]: source,
  [FieldAIActionType.ImageCustomization]: prompt,
  [FieldAIActionType.Rating]: source,
};

/**
 * Finds settings that the AI action needs and does not have, and an action that does not suit the type of the field.
 */
export function* findAiProblems({ type, aiConfig }: IFieldDefinition): Generator<IFieldProblem> {
  if (typeof aiConfig !== 'object' || aiConfig === null) return;
  yield* findMissingTexts('aiConfig', aiConfig, ['aiConfig.modelKey'], 'when aiConfig is not null');

  const action = String(readProperty(aiConfig, 'type'));
  if (Object.hasOwn(requiredTexts, action)) {
    const texts = requiredTexts[action as FieldAIActionType];
    yield* findMissingTexts('aiConfig', aiConfig, texts, `when aiConfig type is ${action}`);
  } else {
    yield {
      path: ['aiConfig'],
      message: `aiConfig type: ${action} is not supported`,
      i18nKey: 'sdk:editor.aiConfig.typeNotSupported',
      context: { type: action },
    };
  }

  const message = explainRefusal(getAiConfigSchema(type), aiConfig);
  if (message) {
    yield {
      path: ['aiConfig'],
      message: `RefineAICofigError: ${message}`,
      i18nKey: 'sdk:editor.error.refineAICofigError',
      context: { message },
    };
  }
}
