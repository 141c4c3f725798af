import { groupTurns } from '../src/chat-core/messages/turns';
import { buildTimeline } from '../src/chat-core/timeline/build-timeline';
const tool = (i: number) => ({
  type: 'tool-Bash',
  toolCallId: 'b' + i,
  state: 'output-available',
  input: { command: 'ls -la ' + i, description: 'List files' },
  output: JSON.stringify({
    success: true,
    tableId: 'tbl' + i,
    rows: Array.from({ length: 20 }, (_, k) => ({ id: k })),
  }),
});
const reply = (id: string) =>
  ({
    id,
    role: 'assistant',
    metadata: { generation: { status: 'running' } },
    parts: [
      { type: 'step-start' },
      { type: 'reasoning', text: 'hm', state: 'done' },
      { type: 'text', text: 'Plan '.repeat(50) },
      {
        type: 'tool-TodoWrite',
        toolCallId: 't',
        state: 'output-available',
        input: { todos: [1, 2, 3, 4].map((n) => ({ content: 'Todo ' + n, status: 'pending' })) },
        output: 'ok',
      },
      ...Array.from({ length: 8 }, (_, i) => tool(i)),
      {
        type: 'data-resource-changes',
        data: {
          toolCallId: 'b1',
          orvaneCli: {
            navigation: 'auto',
            operations: Array.from({ length: 4 }, (_, i) => ({
              id: 'o' + i,
              command: 'table:create',
              baseId: 'bse1',
              resourceType: 'table',
              action: 'create',
              success: true,
              resourceId: 'tbl' + i,
              name: 'T',
            })),
          },
        },
      },
      { type: 'text', text: 'Done '.repeat(100), state: 'streaming' },
    ],
  }) as any;
const user = (id: string) => ({ id, role: 'user', parts: [{ type: 'text', text: 'Do it' }] }) as any;
const chat = (turns: number) => Array.from({ length: turns }, (_, i) => [user('u' + i), reply('a' + i)]).flat();
const update = (messages: any[]) => {
  const next = [...messages.slice(0, -1), structuredClone(messages.at(-1))];
  const t = performance.now();
  for (const turn of groupTurns(next))
    for (const m of turn.messages)
      if (m.role !== 'user') buildTimeline(m, 'bse1', { reasoning: 'trailing', active: m === next.at(-1) });
  return [next, performance.now() - t] as const;
};
for (const turns of [1, 400, 1, 400]) {
  let messages = chat(turns);
  const times: number[] = [];
  for (let i = 0; i < 400; i++) {
    const [n, t] = update(messages);
    messages = n;
    times.push(t);
  }
  times.sort((a, b) => a - b);
  console.log(turns, (times[200] * 1000).toFixed(1), 'us');
}
const messages = chat(400);
const replies = messages.filter((m: any) => m.role !== 'user');
const run = (name: string, fn: () => void) => {
  const ts: number[] = [];
  for (let i = 0; i < 3000; i++) {
    const t = performance.now();
    fn();
    ts.push(performance.now() - t);
  }
  ts.sort((a, b) => a - b);
  console.log(name, (ts[1500] * 1000).toFixed(1));
};
replies.forEach((m: any) => buildTimeline(m, 'b', { reasoning: 'trailing' }));
run('group', () => groupTurns(messages));
run('lookups', () => replies.forEach((m: any) => buildTimeline(m, 'b', { reasoning: 'trailing' })));
run('build', () => buildTimeline({ ...replies[0] }, 'b', { reasoning: 'trailing' }));
const small = { id: 'x', role: 'assistant', parts: [{ type: 'text', text: 'Hi' }] } as any;
run('build small', () => buildTimeline({ ...small }, 'b', { reasoning: 'trailing' }));
