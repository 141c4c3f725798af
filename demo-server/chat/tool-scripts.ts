/*
 * Plays one long reply that runs through many tools with made-up results, so that a client has
 * each of these parts to show. useEveryTool leads: it writes reasoning and a list of tasks, makes
 * a table, walks through the prepared calls, and ends with an image, files and an artifact. Fixed
 * data is built once when the module loads; the resource changes and the image task are made
 * during the run, since they need the id of a call or the current time. Each step is awaited,
 * which keeps the parts in order.
 */
import type { IMediaTaskVo } from '@/api/ai-generation/media-task';
import type { IResourceChangesPartData } from '@/api/chat/resource-changes';
import { FieldType } from '@/core/fields/field-type';
import { generateMediaTaskId, generateMediaTaskItemId } from '@/core/id';
import { ViewType } from '@/core/views/view-type';

import { bases } from '../workspace';
import type { Reply, Script } from './reply';
import { OUTPUTS, UPLOADS } from './sandbox';

/**
 * Uses the first base, read while the module loads. An empty list would make this destructuring
 * throw.
 */
const [{ id: baseId }] = bases;
/**
 * Shared by the output of the Bash call and by the change operations, so both name the same table.
 */
const table = { tableId: 'tblDemo000000000001', name: 'Visits' };
const operation = { baseId, success: true };

/**
 * Ties the changes to the tool call that caused them through its id. The order of the spreads
 * matters: the field and the view set their own name after the table's, so they become “Date” and
 * “This week” but keep its tableId. The record operation sets no name and stays “Visits”.
 */
const describeChanges = (toolCallId: string): IResourceChangesPartData => ({
  toolCallId,
  orvaneCli: {
    navigation: 'auto',
    operations: [
      {
        ...operation,
        id: 'op1',
        command: 'table:create',
        resourceType: 'table',
        action: 'create',
        resourceId: table.tableId,
        name: table.name,
      },
      {
        ...operation,
        ...table,
        id: 'op2',
        command: 'field:create',
        resourceType: 'field',
        action: 'create',
        resourceId: 'fldDemo000000000001',
        name: 'Date',
        field: { type: FieldType.Date },
      },
      {
        ...operation,
        ...table,
        id: 'op3',
        command: 'view:create',
        resourceType: 'view',
        action: 'create',
        resourceId: 'viwDemo000000000001',
        name: 'This week',
        view: { type: ViewType.Grid },
      },
      {
        ...operation,
        ...table,
        id: 'op4',
        command: 'record:create',
        resourceType: 'record',
        action: 'create',
        record: { ids: ['recDemo0000000000001', 'recDemo0000000000002'], count: 2 },
      },
      {
        ...operation,
        id: 'op5',
        command: 'app:update',
        resourceType: 'app',
        action: 'update',
        resourceId: 'appDemo000000000001',
        name: 'Visit planner',
        app: { publication: 'published', version: 3 },
      },
    ],
  },
});

/**
 * Made anew for each call, with its ids from the generators. The time is read once, so createdAt
 * and updatedAt are equal.
 */
function paintedImage(): IMediaTaskVo {
  const time = new Date().toISOString();
  // The const assertion keeps the literal types, such as “image/png”, which would otherwise widen
  // to string.
  const asset = { name: 'poster.png', mimetype: 'image/png', size: 21360, width: 1024, height: 1024 } as const;
  return {
    id: generateMediaTaskId(),
    mediaType: 'image',
    status: 'succeeded',
    destination: { type: 'sandbox', directory: OUTPUTS },
    revision: 2,
    createdAt: time,
    updatedAt: time,
    items: [
      {
        id: generateMediaTaskItemId(),
        index: 0,
        attempt: 1,
        status: 'succeeded',
        input: { description: 'A poster for the open day' },
        asset: { ...asset, sandboxPath: `${OUTPUTS}/poster.png` },
      },
    ],
  };
}

const skill =
  '<skill name="report" location="/skills/report/SKILL.md" description="Writes reports">\n' +
  'References are relative to /skills/report.\n\nBegin with the result, then the numbers.\n</skill>';

/**
 * Taken from the signature of Reply.call, so each entry below is checked against it and can be
 * spread into it.
 */
type Call = Parameters<Reply['call']>;

const calls: Call[] = [
  ['Read', { file_path: `${UPLOADS}/orders.csv` }, { output: 'customer,total\nAda,120\n佐藤,80' }],
  ['Write', { file_path: `${OUTPUTS}/report.md`, content: '# Report' }, { output: 'Written' }],
  ['Edit', { file_path: `${OUTPUTS}/report.md`, old_string: 'Report', new_string: 'Visits' }, { output: 'Changed' }],
  ['Ls', { path: OUTPUTS }, { output: 'report.md\nposter.png' }],
  ['Glob', { pattern: '**/*.csv' }, { output: ['uploads/orders.csv'] }],
  ['Grep', { pattern: '佐藤', path: UPLOADS }, { output: 'orders.csv:3' }],
  ['Find', { query: 'orders' }, { output: [] }],
  ['WebSearch', { query: 'public holidays' }, { output: [{ title: 'Holidays', url: 'https://example.com/holidays' }] }],
  ['WebFetch', { url: 'https://example.com/holidays' }, { output: 'New Year: 1 January' }],
  ['ActivateSkill', { name: 'report' }, { output: skill }],
  ['Agent', { description: 'Check the addresses' }, { output: 'All 41 addresses are complete.' }],
  [
    'Bash',
    { command: 'orvane scrape run --endpoint-id maps-search' },
    { output: { stdout: '{"endpoint":"maps-search","name":"Places","source":"Maps","credits":0.2}' } },
  ],
  ['Bash', { command: 'rm -r /var/cache', description: 'Empty the cache' }, { errorText: 'exit 1: permission denied' }],
  ['Bash', { command: 'sleep 600' }, { errorText: 'aborted' }],
];

/**
 * Takes no account of the prompt, so each run tells the same story.
 */
export const useEveryTool: Script = async (reply) => {
  await reply.write('The user wants a visit planner. I begin with a list of what to do.', 'reasoning');
  // Shows each of three states once; only the task in progress carries an activeForm.
  const todos = [
    { content: 'Make the table', status: 'completed' },
    { content: 'Read the orders', activeForm: 'Reading the orders', status: 'in_progress' },
    { content: 'Write the report', status: 'pending' },
  ];
  await reply.call('TodoWrite', { todos }, { output: 'ok' });
  await reply.write('I make the table first.');
  const command = { command: 'orvane table create --name Visits', description: 'Make the table' };
  // The id that the call returns is needed for the next part, so this call cannot move into the
  // list of prepared ones.
  const toolCallId = await reply.call('Bash', command, { output: { success: true, ...table } });
  await reply.add('data-resource-changes', describeChanges(toolCallId));
  await reply.write('Now the orders.');
  // A loop with await runs the calls one after another; forEach would start them without waiting.
  for (const call of calls) await reply.call(...call);
  await reply.add('data-context-compaction', { trigger: 'auto', preTokens: 150_000, postTokens: 20_000 });
  // The image task is built at this point, so its time is that of this step and not of the start
  // of the script.
  await reply.call('GenerateImage', { items: [{ description: 'A poster' }] }, { output: { task: paintedImage() } });
  const files = [`${OUTPUTS}/report.md`, `${OUTPUTS}/poster.png`];
  // Turns each path into an object with an outputPath, so the output lists the same files in the
  // same order as the input.
  await reply.call('PresentFiles', { files }, { output: files.map((outputPath) => ({ outputPath })) });
  const artifact = {
    artifactId: 'artDemo0000000000001',
    version: 1,
    type: 'markdown',
    name: 'Visits',
    status: 'ready',
  };
  await reply.add('data-artifact', artifact);
  await reply.write('The planner is ready: see the [report](outputs/report.md).');
};
