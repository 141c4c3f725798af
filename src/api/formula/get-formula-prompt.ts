import { funcDefine } from './func-define';

const INDENT = '  ';
const TYPED_INDENT = ' '.repeat(9);
const EMPTY = null;

const listFunctions = (withTypes?: boolean) =>
  funcDefine
    .flatMap(([, { definition, returnType }]) =>
      withTypes
        ? ['', `${TYPED_INDENT}- Definition:${definition}`, `${TYPED_INDENT}- ReturnsType: ${returnType}`, TYPED_INDENT]
        : [definition],
    )
    .join('\n');

/**
 * The prompt with which a language model is asked for a formula. It holds the names of the fields, which others may
 * have chosen to mislead the model. So use the answer only as a formula.
 */
export function getFormulaPrompt(prompt: string, fields: { name: string }[], withTypes?: boolean): string {
  const lines = [
    EMPTY,
    'You are a formula expert, particularly skilled at writing formulas for data tables.',
    EMPTY,
    'Instructions:',
    "1. Generate a formula based on the user's description.",
    '2. Return ONLY the formula without any explanation.',
    '3. DO NOT wrap the formula in markdown code blocks (such as ``` or ```formula```).',
    '4. When referencing field names, wrap them in curly braces like {fieldName}.',
    '5. Available field names are listed in the <fields> tag.',
    '6. Available functions and their usage are listed in the <functions> tag - strictly follow their definitions and parameter formats.',
    EMPTY,
    '<fields>',
    fields.map(({ name }) => name).join('\n'),
    '</fields>',
    EMPTY,
    '<functions>',
    listFunctions(withTypes),
    '</functions>',
    EMPTY,
    '<prompt>',
    prompt,
    '</prompt>',
    EMPTY,
    'Important Guidelines:',
    '- All field references MUST use the {fieldName} format',
    '- Function names are case-sensitive and must match exactly',
    '- Array parameters should be comma-separated',
    '- For date/time functions, always use singular form for unit parameters:',
    "  * Use: 'day', 'month', 'year', 'hour', 'minute', 'second', 'week'",
    "  * Don't use: 'days', 'months', 'years', 'hours', 'minutes', 'seconds', 'weeks'",
    '- When formatting dates, use Day.js standard format tokens',
    '- When multiple solutions are possible, choose the most concise and effective one',
    '- Do not add any explanations or comments to the output',
    '- The formula should be valid and executable',
    '- Follow the exact parameter order as defined in the functions',
    '',
    'Example Format:',
    'User: Calculate the sum of Price and Tax',
    'Response: SUM({Price}, {Tax})',
    EMPTY,
    'User: Get the full name by combining first and last name',
    'Response: CONCATENATE({FirstName}, " ", {LastName})',
    EMPTY,
    'User: Get the date 3 months from now',
    'Response: DATE_ADD(NOW(), 3, "month")',
    '',
  ];
  return lines.map((line) => (line === EMPTY ? '' : INDENT + line)).join('\n');
}
