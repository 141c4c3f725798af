import { findAiProblems } from './ai-validation';
import { explainRefusal, findMissingTexts, type IFieldProblem, readProperty } from './field-problem';
import type { IFieldDefinition } from './field-requests';
import { FieldType } from './field-type';
import { filtersByField, findLookupProblems } from './lookup-validation';
import { getOptionsSchema } from './options-by-type';

const requiredTexts: Partial<Record<FieldType, string>> = {
  [FieldType.Link]: 'link.foreignTableId',
  [FieldType.Rollup]: 'rollup.expression',
  [FieldType.Formula]: 'formula.expression',
};

function* findChoiceProblems(options: unknown): Generator<IFieldProblem> {
  const choices = readProperty(options, 'choices');
  if (!Array.isArray(choices)) return;
  const names = choices.map((choice) => {
    const name = readProperty(choice, 'name');
    return typeof name === 'string' ? name.trim() : '';
  });
  if (names.includes('')) {
    yield {
      path: ['options'],
      message: 'choice name is not empty when type is singleSelect or multipleSelect',
      i18nKey: 'sdk:editor.select.choicesNameRequired',
    };
  }
  const repeated = names.find((name, index) => name && names.indexOf(name) < index);
  if (repeated) {
    yield {
      path: ['options'],
      message: `Choice name ${repeated} already exists`,
      i18nKey: 'sdk:httpErrors.field.choiceNameAlreadyExists',
      context: { name: repeated },
    };
  }
}

function* findOptionProblems({ type, isLookup, options }: IFieldDefinition): Generator<IFieldProblem> {
  // A lookup has no options of its own: the field that it looks up has them.
  if (isLookup) return;
  const required = requiredTexts[type];
  if (required) yield* findMissingTexts('options', options, [required], `when type is ${type}`);
  if (type === FieldType.ConditionalRollup && !filtersByField(options)) {
    yield {
      path: ['options'],
      message: 'filter is required when type is conditionalRollup',
      i18nKey: 'sdk:editor.conditionalRollup.filterRequired',
    };
  }
  if (type === FieldType.SingleSelect || type === FieldType.MultipleSelect) yield* findChoiceProblems(options);

  const message = options === undefined ? undefined : explainRefusal(getOptionsSchema(type), options);
  if (message) {
    yield { path: ['options'], message, i18nKey: 'sdk:editor.error.refineOptionsError', context: { message } };
  }
}

/** The rules that the definition of a field must obey beyond the shape of each property. */
export const validateFieldOptions = (field: IFieldDefinition): IFieldProblem[] => [
  ...findLookupProblems(field),
  ...findOptionProblems(field),
  ...findAiProblems(field),
];
