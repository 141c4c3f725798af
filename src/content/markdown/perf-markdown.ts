const PARAGRAPH =
  'The **import** keeps every row whose `email` is filled, so the table stays complete. ' +
  'Rows without one go to a [list of their own](https://example.com/rows), where somebody can look at them later.';

const TABLE = `| Field | Type | Rows | Filled |
| --- | --- | --- | --- |
${Array.from({ length: 5 }, (_, row) => `| Column ${row + 1} | Text | ${(row + 1) * 120} | ${90 - row} % |`).join('\n')}`;

const SCRIPT = `\`\`\`sh
curl --silent "$SERVER/rows" > rows.json
wc --lines rows.json
\`\`\``;

const step = (number: number) =>
  [
    `## ${number}. Clean the leads`,
    PARAGRAPH,
    PARAGRAPH,
    PARAGRAPH,
    '- Look at the *newest* rows first\n- Merge those that share a number\n- Note what was left out',
    ...(number % 3 === 1 ? [TABLE] : []),
    ...(number % 3 === 2 ? [SCRIPT] : []),
  ].join('\n\n');

/** A reply of about `words` words, with everything that a reply is made of. */
export function perfMarkdown(words = 2000): string {
  const steps: string[] = [];
  for (let count = 0; count < words; count += steps[steps.length - 1].split(/\s+/).length) {
    steps.push(step(steps.length + 1));
  }
  return steps.join('\n\n');
}
