// The entry for outside callers: every name of the package in one flat set. The client imports the declaring files
// instead, so that a screen which asks for a role does not load the table model.

export * from './assert-never';
export * from './locales';
export * from './random';
export * from './id';
export * from './http-error';
export * from './localization';
export * from './extract-error-message';

export * from './formatting/datetime-formatting';
export * from './formatting/formatting';
export * from './formatting/number-formatting';
export * from './formatting/parse-number';
export * from './formatting/time-zone';

export * from './filter/filter-field-ids';
export * from './filter/filter';
export { FilterOperator, operators } from './filter/operators';
export * from './filter/filter-description';

export * from './sort/sort';

export * from './formula/function-name';
export * from './formula/functions';

export * from './marketing/affiliate';
export * from './marketing/consent-region';
export * from './marketing/marketing-consent';
export * from './marketing/returning-user';
export * from './marketing/signup-attribution';

export * from './utils/array-utils';
export * from './utils/clipboard-text';
export * from './utils/data-source-name';
export * from './utils/email-inbox';
export * from './utils/identicon';
export * from './utils/mime-type';
export * from './utils/query-field-ids';
export * from './utils/replace-suffix';
export * from './utils/search-hit-index';
export * from './utils/unique-name';

export * from './fields/ai-config';
export * from './fields/ai-image';
export * from './fields/attachment-field';
export * from './fields/auto-number-field';
export * from './fields/auto-number-options';
export * from './fields/boolean-cell-value';
export * from './fields/button-clickable';
export * from './fields/button-field';
export * from './fields/cell-value-type';
export * from './fields/cell-value-validation';
export * from './fields/checkbox-field';
export * from './fields/color-utils';
export * from './fields/colors';
export * from './fields/conditional-query-limit';
export * from './fields/conditional-rollup-field';
export * from './fields/contract-color';
export * from './fields/created-by-field';
export * from './fields/created-time-field';
export * from './fields/date-field';
export * from './fields/db-field-type';
export * from './fields/field-core';
export * from './fields/field-factory';
export * from './fields/field-meta';
export * from './fields/field-options';
export * from './fields/field-predicates';
export * from './fields/field-properties';
export * from './fields/field-record';
export * from './fields/field-requests';
export * from './fields/field-type';
export * from './fields/field-visitor';
export * from './fields/formula-abstract-field';
export * from './fields/formula-field';
export * from './fields/formula-options';
export * from './fields/last-modified-by-field';
export * from './fields/last-modified-time-field';
export * from './fields/link-field';
export * from './fields/link-options';
export * from './fields/long-text-field';
export * from './fields/lookup-options';
export * from './fields/multiple-select-field';
export * from './fields/number-field';
export * from './fields/option-validation';
export { getFieldOptionKeys, getOptionsSchema, safeParseOptions } from './fields/options-by-type';
export * from './fields/patchable-options';
export * from './fields/rating-field';
export * from './fields/relationship';
export * from './fields/rollup-field';
export * from './fields/rollup-functions';
export * from './fields/rollup-options';
export * from './fields/select-choice';
export * from './fields/select-field';
export * from './fields/show-as';
export * from './fields/single-line-text-field';
export * from './fields/single-select-field';
export * from './fields/time-field-options';
export * from './fields/user-abstract-field';
export * from './fields/user-field';
export * from './fields/validation-switches';

export * from './tables/record';
export * from './tables/table-core';
export * from './tables/table-domain';
export * from './tables/table-fields';
export * from './tables/tables';

export * from './views/column-meta';
export * from './views/group';
export * from './views/replace-field-references';
export * from './views/share-view-meta';
export * from './views/statistics';
export * from './views/view-core';
export * from './views/view-options';
export * from './views/view-type';
export * from './views/view';

export * from './realtime/action-trigger';
export * from './realtime/channels';
export * from './realtime/notification';
export * from './realtime/session-revoked-signal';

export * from './query-language/parse-oql';
export { JsonVisitor } from './query-language/json-visitor';

export * from './access/action';
export * from './access/oauth-scope';
export * from './access/role-permission';
export * from './access/role';
export * from './access/system-user';
export * from './access/visitor-permission';
