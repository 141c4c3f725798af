/*
 * Tells a finished cleaning job as a user message and one reply, and holds the text for a streamed
 * answer. The calls b1 to b8 follow the order such work needs: the table and its records are read
 * first, duplicates go before names are filled in, and the field is created before the update that
 * writes to it. The view and the report come last, and the summary links to that report.
 */
import { FULL_NAME_FIELD, LEADS, REPORT, reportVersion, REVIEW_VIEW } from './demo-base';
import { openTable, orvaneCall, reply, text, toolCall, userMessage } from './demo-part';
import type { ChatUIMessage } from '../messages/chat-message';

/**
 * These become the to-do list of the reply, each one marked completed, since the conversation is
 * already over.
 */
const TODOS = ['删除重复线索', '补全公司全称', '标记无效线索', '整理复核视图和清洗报告'];

/**
 * The counts 18, 121 and 27 are typed here twice and again in the results of b3, b5 and b6, so a
 * change to one must be made in all three places. The link takes its id from REPORT, as the result
 * of b8 does.
 */
const SUMMARY = `昨天导入的 300 条线索已经清理完毕：

- 删除重复线索 **18** 条
- 补全公司全称 **121** 条
- 标记无效线索 **27** 条

详细过程见 [${REPORT.name}](/artifact/${REPORT.id})。

| 操作 | 数量 |
| --- | ---: |
| 删除重复 | 18 |
| 补全公司全称 | 121 |
| 标记无效 | 27 |`;

/** A finished conversation: the agent cleans a table of leads. */
export const DEMO_MESSAGES: ChatUIMessage[] = [
  userMessage(
    'msg-u1',
    openTable(LEADS.name),
    text('帮我清理一下昨天导入的 300 条线索：去掉重复的，补全公司全称，无效的标记出来。'),
  ),
  reply(
    {
      id: 'msg-a1',
      feedback: null,
      metadata: {
        selectedModel: 'claude-sonnet-4.5',
        timeCost: 134000,
        generation: { status: 'succeeded', finalizedAt: 1 },
      },
    },
    { type: 'step-start' },
    toolCall('TodoWrite', 'todo-1', {
      input: { todos: TODOS.map((content) => ({ content, status: 'completed' })) },
      output: 'ok',
    }),
    text('我先看一下表结构和昨天导入的数据，再依次去重、补全、标记，最后整理一份报告。'),
    orvaneCall('b1', `table get --table-id ${LEADS.id}`, { tableId: LEADS.id, name: LEADS.name, fieldCount: 12 }),
    orvaneCall('b2', `record get --table-id ${LEADS.id} --filter 'createdTime = yesterday'`, { total: 300 }),
    orvaneCall('b3', `record delete --table-id ${LEADS.id} --record-ids recDup01,recDup02`, {
      count: 18,
      hint: '重复线索已删除，每组保留最早的一条。',
    }),
    orvaneCall('b4', `field create --table-id ${LEADS.id} --name ${FULL_NAME_FIELD.name} --type singleLineText`, {
      fieldId: FULL_NAME_FIELD.id,
      name: FULL_NAME_FIELD.name,
      hint: '字段已添加到表的末尾。',
    }),
    orvaneCall('b5', `record update --table-id ${LEADS.id} --records-file /tmp/full-names.json`, {
      tableId: LEADS.id,
      recordsUpdated: 121,
      hint: '公司全称已写入。',
    }),
    orvaneCall('b6', `record update --table-id ${LEADS.id} --records-file /tmp/invalid-leads.json`, {
      tableId: LEADS.id,
      recordsUpdated: 27,
      hint: '无效线索已标记。',
    }),
    orvaneCall('b7', `view create --table-id ${LEADS.id} --name ${REVIEW_VIEW.name} --type grid`, {
      viewId: REVIEW_VIEW.id,
      name: REVIEW_VIEW.name,
      hint: '视图只显示需要人工确认的线索。',
    }),
    orvaneCall('b8', `artifact create --name ${REPORT.name} --type markdown --file /tmp/report.md`, {
      artifact: reportVersion(1),
      hint: '报告可以在对话中打开。',
    }),
    text(SUMMARY),
  ),
];

/** What the preview streams as its answer to any message. */
export const DEMO_REPLY_TEXT = `好的，我会按下面的步骤处理：

- 先读取 ${LEADS.name} 表中最近 7 天的记录
- 再按负责人分组，找出 3 天以上没有跟进的客户
- 最后生成一份提醒清单，并通知对应的同事

完成后我会在这里告诉你结果。`;
