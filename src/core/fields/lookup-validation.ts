import { filterSchema } from '@/core/filter/filter';
import { extractFieldIdsFromFilter } from '@/core/filter/filter-field-ids';

import { findMissingTexts, type IFieldProblem, readProperty } from './field-problem';
import type { IFieldDefinition } from './field-requests';
import { FieldType } from './field-type';
import { isLinkLookupOptions } from './lookup-options';

const FOR_LINK = 'when isLookup attribute is true or field type is rollup.';
const FOR_CONDITION = 'when lookup is marked as conditional.';

/**
 * Whether the settings have a filter that names a field. A malformed filter counts as one, because its schema already
 * says what is wrong with it.
 */
export const filtersByField = (settings: unknown): boolean => {
  const { success, data } = filterSchema.safeParse(readProperty(settings, 'filter') ?? null);
  return !success || extractFieldIdsFromFilter(data).length > 0;
};

const findLinkProblems = (lookupOptions: unknown): IFieldProblem[] => {
  const texts = isLinkLookupOptions(lookupOptions)
    ? ['link.foreignTableId', 'link.linkFieldId', 'lookup.lookupFieldId']
    : ['link.linkFieldId'];
  return findMissingTexts('lookupOptions', lookupOptions, texts, FOR_LINK);
};

function* findConditionProblems(lookupOptions: unknown): Generator<IFieldProblem> {
  if (isLinkLookupOptions(lookupOptions)) {
    yield {
      path: ['lookupOptions'],
      message: `linkFieldId is not allowed ${FOR_CONDITION}`,
      i18nKey: 'sdk:editor.lookup.lookupOptionsNotAllowed',
    };
    return;
  }
  yield* findMissingTexts(
    'lookupOptions',
    lookupOptions,
    ['link.foreignTableId', 'lookup.lookupFieldId'],
    FOR_CONDITION,
  );
  if (!filtersByField(lookupOptions)) {
    yield {
      path: ['lookupOptions', 'filter'],
      message: `filter is required ${FOR_CONDITION}`,
      i18nKey: 'sdk:editor.conditionalLookup.filterRequired',
    };
  }
}

const missingLookupOptions = (when: string): IFieldProblem => ({
  message: `lookupOptions is required ${when}`,
  i18nKey: 'sdk:editor.lookup.lookupOptionsRequired',
});

/**
 * Finds what is wrong with the lookup options of a field: a lookup through a link needs the link field, a conditional
 * one a filter.
 */
export function* findLookupProblems(field: IFieldDefinition): Generator<IFieldProblem> {
  const { type, isLookup, isConditionalLookup, lookupOptions } = field;
  const usesLink = (isLookup && !isConditionalLookup) || type === FieldType.Rollup;
  if (lookupOptions && !usesLink && !isConditionalLookup) {
    yield {
      message: `lookupOptions is only allowed ${FOR_LINK}`,
      i18nKey: 'sdk:editor.lookup.lookupOptionsNotAllowed',
    };
  }
  if (usesLink) yield* lookupOptions ? findLinkProblems(lookupOptions) : [missingLookupOptions(FOR_LINK)];
  if (isConditionalLookup) {
    yield* lookupOptions ? findConditionProblems(lookupOptions) : [missingLookupOptions(FOR_CONDITION)];
  }
}
