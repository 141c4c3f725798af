import { fieldAIConfigSchema, getAiConfigSchema } from './ai-config';
import { FieldType } from './field-type';

const common = { modelKey: 'model' };
const source = { ...common, sourceFieldId: 'fldA' };

test.each([
  [FieldType.Number, { ...source, type: 'rating' }, true],
  [FieldType.Checkbox, { ...source, type: 'rating' }, false],
  [FieldType.LongText, { ...source, type: 'tag' }, false],
  [FieldType.LongText, { ...source, type: 'translation' }, false],
  [FieldType.LongText, { ...source, type: 'translation', targetLanguage: 'fr' }, true],
  [FieldType.Date, { ...common, type: 'extraction', sourceFieldId: 'tblA' }, false],
  [FieldType.Date, { type: 'extraction', sourceFieldId: 'fldA' }, false],
])('AI settings of a %s field: %j', (type, settings, accepted) => {
  expect(getAiConfigSchema(type).safeParse(settings).success).toBe(accepted);
});

test.each([
  [{ size: '1024x1024', aspectRatio: '1.85:1', n: 2.5, resolution: '2K', quality: 'low' }, []],
  [{ size: '1024*1024' }, ['Size must be in "widthxheight" format, e.g., "1024x1024"']],
  [{ aspectRatio: '16/9' }, ['Aspect ratio must be in "width:height" format, e.g., "16:9"']],
  [{ n: 0 }, [expect.any(String)]],
  [{ n: 11 }, [expect.any(String)]],
  [{ resolution: '8K' }, [expect.any(String)]],
])('image settings %j', (settings, messages) => {
  const result = getAiConfigSchema(FieldType.Attachment).safeParse({ ...source, type: 'imageGeneration', ...settings });
  expect((result.error?.issues ?? []).map(({ message }) => message)).toEqual(messages);
});

test('settings are kept whole where the type of the field is not known', () => {
  const settings = [
    { ...common, type: 'customization', prompt: 'Pick one', onlyAllowConfiguredOptions: true },
    { ...common, type: 'customization', prompt: 'Sum up {fldA}', isAutoFill: null },
    { ...source, type: 'translation', targetLanguage: 'fr', attachPrompt: 'Be brief' },
    { ...source, type: 'tag' },
    { ...source, type: 'imageGeneration', size: '1x1', quality: 'high' },
  ];
  expect(settings.map((one) => fieldAIConfigSchema.parse(one))).toEqual(settings);
});
