/*
 * Provides two turns in which the reply ends at a tool call that has its input but no output yet.
 * Both calls override the default returned state with input-available and carry a gate id of their
 * own in the provider metadata. One asks questions, the other requests a credential.
 */
import { LEADS } from './demo-base';
import { orvaneCall, reply, text, toolCall, userMessage } from './demo-part';
import type { ChatMessageMetadata, ChatUIMessage } from '../messages/chat-message';

/**
 * Shared by both replies: the generation is still running, in line with a last call that has no
 * result.
 */
const running: ChatMessageMetadata = { generation: { status: 'running' } };

/**
 * Each label becomes an object, so two labels give [{ label: first }, { label: second }].
 */
const options = (...labels: string[]) => labels.map((label) => ({ label }));

/** The agent waits for the answer to two questions. */
export const DEMO_ASK_TURN: ChatUIMessage[] = [
  userMessage('msg-u2', text('有些线索邮箱相同，但公司名称不一样，也帮我处理一下。')),
  reply(
    { id: 'msg-a2', metadata: running },
    text('找到了 14 条这样的线索。合并之前，想先跟你确认两件事。'),
    orvaneCall('b9', `record get --table-id ${LEADS.id} --search 邮箱重复`, { total: 14 }),
    toolCall('AskUserQuestion', 'ask-1', {
      state: 'input-available',
      callProviderMetadata: { pi: { gateId: 'gate-demo-1' } },
      input: {
        questions: [
          {
            header: '合并线索',
            question: '公司名称不一致时，以哪一个为准？',
            options: options('最近更新的', '最早录入的', '信息最完整的'),
          },
          { header: '合并线索', question: '合并后原来的线索怎么处理？', options: options('删除', '保留并标记') },
        ],
      },
    }),
  ),
];

/** The agent waits for a secret of an outside service. */
export const DEMO_CREDENTIAL_TURN: ChatUIMessage[] = [
  userMessage('msg-u3', text('每天早上把重要邮件整理成摘要，用飞书私信发给我。')),
  reply(
    { id: 'msg-a3', metadata: running },
    text('自动化已经搭好了。要用飞书发送私信，还需要你提供应用凭证。'),
    toolCall('RequestCredential', 'cred-1', {
      state: 'input-available',
      callProviderMetadata: { pi: { gateId: 'gate-demo-2' } },
      input: {
        credentialType: 'secret',
        resourceType: 'automation',
        resourceId: 'wflDemo00000000000001',
        alias: 'FEISHU_APP_ID',
        reason: '自动化需要用这个应用的身份向你发送每日摘要。',
      },
    }),
  ),
];
