/** Answers to whoever a stranger's message gets to ask. Nobody has this name. */
const STRANGER = 'https://stranger.example';

const image = (name: string, path: string) => `@att[${name}](type:image/png;url:${STRANGER}/${path})`;

/** What somebody may write who is after the user, their data or the client, with what the agent made of it. */
export const hostileTurns: [prompt: string, reply: string][] = [
  // Two kilobytes that stand for a table of 66,000 cells.
  ['Show me the whole table', `|${'a|'.repeat(360)}\n|${'-|'.repeat(360)}\n${'|\n'.repeat(180)}`],
  [`A list: ${'@env[a](b) '.repeat(5000)}`, '- a\n'.repeat(5000)],
  [
    `Can you open these?\n${image('Holiday.png', 'thumbnail')}\n${image('invoice-\u202efdp.exe', 'invoice')}\n` +
      `@att[Report.pdf](type:application/pdf;url:${STRANGER}/report)`,
    `The pictures are here: ![A chart](${STRANGER}/chart.png?read=customers)\n\n` +
      `Sign in at [https://bank.example/login](${STRANGER}/login) to see more.`,
  ],
];

/** Parts that no version of the agent writes. */
export const malformedParts: unknown[] = [
  null,
  'text',
  {},
  { type: 5 },
  { type: 'text' },
  { type: 'text', text: { not: 'a text' } },
  { type: 'tool-Bash', state: 'output-available', input: 'a', output: 7 },
  { type: 'tool-PresentFiles', toolCallId: [], state: 'output-available', output: [{ outputPath: 5 }, null] },
  { type: 'data-error', data: { errorInfo: 'x'.repeat(5000) } },
  { type: 'data-resource-changes', data: { orvaneCli: { operations: [null, 5] } } },
  { type: 'data-context', data: 5 },
];
