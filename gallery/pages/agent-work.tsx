import { useState } from 'react';
import { View } from 'react-native';

import type { IMediaTaskStatus, IMediaTaskVo } from '@/api/ai-generation/media-task';
import { StageRow } from '@/chat/tools/stage-row';
import { TaskProgressList } from '@/chat/tools/task-progress-list';
import { ToolGroup } from '@/chat/tools/tool-group';
import { UnknownBlock } from '@/chat/tools/unknown-block';
import { DEMO_GALLERY } from '@/chat-core/demo/demo-gallery';
import { reply, toolCall } from '@/chat-core/demo/demo-part';
import type { ToolPart } from '@/chat-core/messages/chat-message';
import type { MessageStage } from '@/chat-core/messages/message-stage';
import { buildTimeline } from '@/chat-core/timeline/build-timeline';
import type { ToolRowInfo } from '@/chat-core/timeline/tool-row';
import { Button } from '@/ui/button';
import { SegmentedControl } from '@/ui/segmented-control/segmented-control';
import { spacing } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

const { blocks, tasks } = buildTimeline(DEMO_GALLERY[1], '', { reasoning: 'trailing' });

const toolsOf = (parts: ToolPart[], active = false): ToolRowInfo[] => {
  const [block] = buildTimeline(reply({ id: 'call' }, ...parts), '', { active }).blocks;
  return block.kind === 'tools' ? block.tools : [];
};

export function AgentWorkPage() {
  return (
    <GalleryPage>
      <Section title="Tool calls">
        {blocks.map((block) => block.kind === 'tools' && <ToolGroup key={block.key} tools={block.tools} />)}
        <ToolGroup tools={toolsOf(otherCalls)} />
        <ToolGroup tools={toolsOf([longOutput])} />
      </Section>
      <Section title="While the agent works">
        <LiveCalls />
      </Section>
      <Section title="Generated images">
        <ToolGroup tools={toolsOf(imageCalls)} />
      </Section>
      <Section title="Stages">
        <Stages />
      </Section>
      <Section title="Tasks">{tasks && <TaskProgressList items={tasks} />}</Section>
      <Section title="Parts of a later version">
        <UnknownBlock type="custom-widget" />
      </Section>
    </GalleryPage>
  );
}

const skill = `<skill name="data-cleaning" location="/skills/data-cleaning/SKILL.md" description="Finds duplicates and fills gaps">
References are relative to /skills/data-cleaning.

Read the **field list** first, then:

1. Merge the duplicates.
2. Fill the gaps.
</skill>`;

const otherCalls = [
  toolCall('ActivateSkill', 'skill', { input: { name: 'data-cleaning' }, output: skill }),
  toolCall('scrape', 'scrape', {
    input: { endpoint: 'maps-places' },
    output: JSON.stringify({ name: 'Places', source: 'Maps', credits: 0.5 }),
  }),
  toolCall('WebFetch', 'fetch', {
    input: { url: 'https://www.example.com/a/very/long/path/that/does/not/fit/on/the/line/of/a/phone' },
    output: { title: 'Example', words: 120 },
  }),
];

const longOutput = toolCall('Bash', 'long', {
  input: { command: 'npm test', description: 'Run the tests' },
  output: Array.from({ length: 60 }, (_, index) => `ok ${index + 1} - case ${index + 1}`).join('\n'),
});

/** The tool calls appear one by one. Each one runs until the next one begins. */
function LiveCalls() {
  const [count, setCount] = useState(1);
  const parts = Array.from({ length: count }, (_, index) => {
    const input = { command: `orvane record update --page ${index + 1}` };
    const isRunning = index === count - 1;
    return toolCall('Bash', `live-${index}`, {
      input,
      ...(isRunning ? { state: 'input-available' } : { output: 'Updated 100 records.' }),
    });
  });
  return (
    <>
      <ToolGroup streaming tools={toolsOf(parts, true)} />
      <View style={{ flexDirection: 'row', gap: spacing.sm }}>
        <Button size="sm" title="Next call" onPress={() => setCount(count + 1)} />
        <Button size="sm" variant="secondary" title="Again" onPress={() => setCount(1)} />
      </View>
    </>
  );
}

const items = ['A lighthouse in the fog', 'The same at night'].map((description) => ({
  description,
  prompt: description,
}));

function imageTask(status: IMediaTaskStatus, states: IMediaTaskVo['items'][number]['status'][]): IMediaTaskVo {
  const id = `mgt${status}`.padEnd(19, '0');
  return {
    id,
    mediaType: 'image',
    status,
    destination: { type: 'chat-file' },
    revision: 1,
    createdAt: '',
    updatedAt: '',
    items: states.map((state, index) => ({
      id: `mgi${status}${index}`.padEnd(19, '0'),
      index,
      attempt: 1,
      status: state,
      input: items[index],
      modelName: 'Painter 2',
      error:
        state === 'failed'
          ? { message: 'Timeout', code: 'request_timeout', stage: 'generation', retryable: true }
          : undefined,
    })),
  };
}

const imageCall = (id: string, members: Partial<ToolPart>) =>
  toolCall('GenerateImage', id, { input: { description: 'Paint the lighthouse', items }, ...members });

const imageCalls = [
  imageCall('running', { output: { task: imageTask('running', ['succeeded', 'generating']) } }),
  imageCall('partial', { output: { task: imageTask('partial_failure', ['succeeded', 'failed']) } }),
  imageCall('invalid', { state: 'output-error', errorText: 'Validation failed for tool GenerateImage' }),
];

const STAGES: MessageStage[] = ['initializing', 'thinking', 'working', 'committing', 'recovering'];
const THOUGHTS =
  'The table has two fields for the company.\nThe longer one holds the full name, so I keep that one.\nNow the duplicates.';

function Stages() {
  const [stage, setStage] = useState<MessageStage>('thinking');
  const [written, setWritten] = useState(30);
  return (
    <>
      <SegmentedControl value={stage} onChange={setStage} options={STAGES.map((value) => ({ value, label: value }))} />
      <StageRow stage={stage} reasoning={THOUGHTS.slice(0, written)} />
      <Button
        size="sm"
        variant="secondary"
        title="Think on"
        onPress={() => setWritten((written + 15) % (THOUGHTS.length + 15))}
        style={{ alignSelf: 'flex-start' }}
      />
    </>
  );
}
