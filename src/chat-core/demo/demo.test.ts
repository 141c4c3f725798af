import { BLOCK_FIXTURES, BLOCK_KINDS } from './block-fixtures';
import { DEMO_GALLERY } from './demo-gallery';
import { DEMO_ASK_TURN, DEMO_CREDENTIAL_TURN } from './demo-gates';
import { DEMO_MESSAGES } from './demo-messages';
import { presentedFileForLink } from '../files/presented-file';
import { findPendingAskQuestion } from '../gates/ask-question';
import { findPendingCredentialRequest } from '../gates/pending-gate';
import { getAssistantMeta } from '../messages/assistant-meta';
import { buildTimeline } from '../timeline/build-timeline';
import type { TimelineBlock } from '../timeline/timeline-block';

const outline = (blocks: TimelineBlock[]) =>
  blocks.map((block) => (block.kind === 'tools' ? block.tools.map(({ status }) => status).join(' ') : block.kind));

test('every kind of block has a message that shows it', () => {
  for (const kind of BLOCK_KINDS) {
    const { blocks } = buildTimeline(BLOCK_FIXTURES[kind], 'bse1');
    expect(blocks.at(-1)?.kind).toBe(kind);
  }
});

test('the gallery shows all that a reply can hold', () => {
  const [, reply] = DEMO_GALLERY;
  const timeline = buildTimeline(reply, 'bse1', { reasoning: 'trailing' });
  expect(outline(timeline.blocks)).toEqual([
    'text',
    'success success success error aborted denied success success',
    'input',
    'compaction',
    'error',
    'unknown',
    'text',
    'files',
  ]);
  const answered = timeline.blocks
    .flatMap((block) => (block.kind === 'tools' ? block.tools : []))
    .find(({ ask }) => ask);
  expect(answered?.ask?.outcomes.map(({ kind }) => kind)).toEqual(['answered', 'skipped', 'notSelected']);
  expect(timeline.tasks?.map(({ status }) => status)).toEqual(['completed', 'completed', 'in_progress', 'pending']);
  expect(timeline.appCards.map(({ resourceId }) => resourceId)).toEqual(['appCrm000000000001']);
  expect(timeline.artifactCards.map(({ data }) => data.version)).toEqual([2]);
  expect(timeline.resourceGroups.map(({ resourceType }) => resourceType)).toEqual(['table', 'table', 'workflow']);
  expect(getAssistantMeta(reply)).toEqual({
    model: 'claude-sonnet-4.5',
    seconds: 92,
    credit: 1.25,
    feedback: 'thumbsUp',
  });

  const summary = timeline.blocks.findLast((block) => block.kind === 'text');
  const [, link] = /\]\((outputs\/[^)]+)\)/.exec(summary?.text ?? '') ?? [];
  expect(presentedFileForLink(timeline.files, link)).toBe(timeline.files[0]);
});

test('the finished conversation is told in two texts around its calls', () => {
  const { blocks, tasks, ...cards } = buildTimeline(DEMO_MESSAGES[1], 'bse1');
  expect(outline(blocks)).toEqual(['text', Array(8).fill('success').join(' '), 'text']);
  expect(tasks).toHaveLength(4);
  expect(cards).toMatchObject({ appCards: [], artifactCards: [], resourceGroups: [] });
});

test('two turns wait for the user', () => {
  expect(findPendingAskQuestion(DEMO_ASK_TURN[1])).toMatchObject({ gateId: 'gate-demo-1', questions: [{}, {}] });
  expect(findPendingCredentialRequest(DEMO_CREDENTIAL_TURN[1])).toMatchObject({
    gateId: 'gate-demo-2',
    input: { alias: 'FEISHU_APP_ID' },
  });
});
