/*
 * Builds a user message and a single long reply that runs through the part types and call states
 * in a fixed order, ending with a summary. Calls count as returned unless they set another state,
 * as the failed, aborted and denied ones do. The call g-bash-1 creates the visits table, and the
 * resource changes part names that same call id and table id, so these must change together. The
 * custom-widget part needs its cast because its type isn't a ChatPart.
 */
import { LEADS, reportVersion, VISITS } from './demo-base';
import { openTable, orvaneCall, reply, text, toolCall, userMessage } from './demo-part';
import { DEMO_RESOURCE_CHANGES_PART } from './demo-resource-changes';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';

/**
 * Used in the summary's link and in the input and output of the PresentFiles call, so that the
 * link names a file the reply has presented.
 */
const SPREADSHEET = '线索清洗结果.xlsx';

/**
 * Mixes bold text, a relative file link, a web link and a table of eight columns, the last two
 * aligned to the right by the colon in their divider.
 */
const SUMMARY = `**${VISITS.name}** 表已经建好，**每日提醒** 会在每天早上 9 点发出。清洗结果见 [${SPREADSHEET}](outputs/${SPREADSHEET})，更多用法见 [帮助中心](https://help.orvane.example)。

| 公司 | 联系人 | 城市 | 行业 | 来源 | 负责人 | 金额 | 概率 |
| --- | --- | --- | --- | --- | --- | ---: | ---: |
| 晨光科技 | 王敏 | 上海 | 软件 | 展会 | 李雷 | 120,000 | 60% |
| 远山物流 | 陈浩 | 成都 | 运输 | 官网 | 韩梅 | 45,000 | 30% |`;

/**
 * Wraps plain labels as option objects: a question with labels A and B gets the options [{ label:
 * A }, { label: B }].
 */
const choice = (question: string, ...labels: string[]) => ({ question, options: labels.map((label) => ({ label })) });

/**
 * The recorded answers are keyed by question text and look up the first two entries by index, so
 * the texts must differ and the order matters. The first question has an answer, the second an
 * empty one and the third none at all.
 */
const QUESTIONS = [
  { header: '提醒', ...choice('每天几点提醒？', '早上 9 点', '下午 5 点') },
  choice('周末也提醒吗？', '提醒', '不提醒'),
  choice('要抄送给主管吗？', '抄送', '不抄送'),
];

/** One turn with every kind of part and every state of a call that a chat can show. */
export const DEMO_GALLERY: ChatUIMessage[] = [
  userMessage(
    'gal-u1',
    openTable(LEADS.name),
    { type: 'data-selections', data: { selections: [{ type: 'flowNode', id: 'n1', label: '发送提醒' }] } },
    text('再建一张客户拜访表，每天提醒负责人。'),
  ),
  reply(
    {
      id: 'gal-a1',
      feedback: { type: 'thumbsUp' },
      metadata: {
        selectedModel: 'claude-sonnet-4.5',
        timeCost: 92000,
        usage: { credit: 1.25 },
        generation: { status: 'succeeded', finalizedAt: 1 },
      },
    },
    { type: 'step-start' },
    {
      type: 'reasoning',
      state: 'done',
      text: '拜访表需要日期和负责人两个字段，提醒可以用自动化来做。',
      providerMetadata: { time: { cost: 2100 } },
    },
    text('我先看一下现有的表结构，再建拜访表和提醒。'),
    toolCall('TodoWrite', 'g-todo', {
      input: {
        todos: [
          { content: '查看线索表结构', status: 'completed' },
          { content: '新建客户拜访表', status: 'completed' },
          { content: '设置每日提醒', activeForm: '正在设置每日提醒', status: 'in_progress' },
          { content: '导出清洗结果', status: 'pending' },
        ],
      },
      output: 'ok',
    }),
    toolCall('Read', 'g-read', {
      input: { file_path: '/workspace/notes/leads-schema.md' },
      output: `# ${LEADS.name}\n\n- 公司全称\n- 联系人\n- 邮箱`,
    }),
    orvaneCall('g-bash-1', `table create --name ${VISITS.name}`, {
      tableId: VISITS.id,
      name: VISITS.name,
      hint: '表已创建。',
    }),
    orvaneCall('g-bash-2', `record update --table-id ${LEADS.id} --records-file /tmp/owners.json`, {
      tableId: LEADS.id,
      recordsUpdated: 3,
      hint: '负责人已更新。',
    }),
    toolCall('Bash', 'g-bash-3', {
      state: 'output-error',
      input: { command: 'rm -rf /var/cache/leads' },
      errorText: 'exit 1: permission denied',
    }),
    toolCall('Bash', 'g-bash-4', { state: 'output-error', input: { command: 'sleep 600' }, errorText: 'aborted' }),
    toolCall('Grep', 'g-grep', { state: 'output-denied', input: { pattern: 'password', path: '/etc' } }),
    toolCall('AskUserQuestion', 'g-ask', {
      input: { questions: QUESTIONS },
      output: { answers: { [QUESTIONS[0].question]: '早上 9 点', [QUESTIONS[1].question]: '' } },
    }),
    toolCall('PresentFiles', 'g-files', {
      input: { files: [`/workspace/outputs/${SPREADSHEET}`] },
      output: [{ outputPath: `/workspace/outputs/${SPREADSHEET}` }, { outputPath: '/workspace/outputs/无效线索.csv' }],
    }),
    { type: 'data-conversation-input', data: { mode: 'steer', text: '提醒里带上客户电话。' } },
    {
      type: 'data-context-compaction',
      data: { trigger: 'auto', preTokens: 180000, postTokens: 24000, durationMs: 41000 },
    },
    DEMO_RESOURCE_CHANGES_PART,
    { type: 'data-artifact', data: reportVersion(2) },
    {
      type: 'data-error',
      data: { errorInfo: { title: '连接中断', description: '与模型服务的连接断开了，请重试。', retryable: true } },
    },
    { type: 'custom-widget', data: { id: 'w1' } } as unknown as ChatPart,
    text(SUMMARY),
  ),
];
