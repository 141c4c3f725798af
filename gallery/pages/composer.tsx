/*
 * Shows the message composer in one working example and in a row of fixed states. A local config
 * and a local hook take the place of the server's model list and the stored model choice, so
 * nothing here sends a request itself. In the working example a message goes through `send`, which
 * waits and then either records the text or reports a refusal. The fixed states share one set of
 * props and override single ones.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import type { EffortLevel } from '@/api/ai/effort-level';
import type { IGetAIConfig } from '@/api/ai/get-ai-config';
import { Composer } from '@/composer/composer';
import { addChips, createComposerDraft } from '@/composer/drafts/composer-draft';
import type { ComposerToken } from '@/composer/marker/composer-token';
import { chipForPick } from '@/composer/marker/pick-chip';
import { buildChatModelMenu } from '@/composer/model/chat-model-menu';
import type { ModelChoice } from '@/composer/model/use-model-choice';
import { Button } from '@/ui/button';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

const nothing = () => {};
/**
 * Resolves after the given number of milliseconds and never rejects.
 */
const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * Builds the full key of a gateway model: 'acme/opus' becomes 'aiGateway@acme/opus@orvane'.
 */
const keyOf = (id: string) => `aiGateway@${id}@orvane`;
/**
 * The three tiers refer to gateway models by key, so each id passed to `keyOf` must also stand in
 * `gatewayModels`. 'acme/older' belongs to no tier. The cast lets the object leave out members of
 * the type, and the compiler will not point them out.
 */
const config = {
  llmProviders: [{ type: 'mistral', name: 'Nordwind', models: 'mistral-large-latest,meta-llama/llama-4-scout' }],
  gatewayModels: [
    { id: 'acme/opus', label: 'Opus', i18nDescription: { en: 'For long and difficult work' } },
    { id: 'acme/sonnet', label: 'Sonnet' },
    { id: 'acme/haiku', label: 'Haiku' },
    { id: 'acme/older', label: 'Sonnet of last year' },
  ],
  chatModel: {
    xl: keyOf('acme/opus'),
    lg: keyOf('acme/sonnet'),
    sm: keyOf('acme/haiku'),
    tierCreditRatio: { xl: 5, lg: 1, sm: 0.05 },
  },
} as IGetAIConfig;

/**
 * The colour is written as %23c84 because a bare # would begin the fragment of the address and cut
 * the image off.
 */
const photo =
  'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" width="18" height="18"%3E%3Crect width="18" height="18" fill="%23c84"/%3E%3C/svg%3E';

/**
 * Three chips come from picks and three are attachments written by hand, one for each status:
 * done, uploading and failed. Only the finished one has a `uri`. The keys of the attachments must
 * differ from each other.
 */
const chips: ComposerToken[] = [
  chipForPick({ kind: 'table', id: 'tbl1', name: 'Orders', icon: '📦' }),
  chipForPick({
    kind: 'view',
    id: 'viw1',
    name: 'Grid of all open orders of this quarter',
    tableId: 't',
    viewType: 'grid',
  }),
  chipForPick({ kind: 'skill', slug: 'xlsx', label: 'xlsx' }),
  { key: 'a', kind: 'attachment', name: 'site.jpg', mimeType: 'image/jpeg', uri: photo, status: 'done' },
  { key: 'b', kind: 'attachment', name: 'minutes.pdf', mimeType: 'application/pdf', status: 'uploading' },
  { key: 'c', kind: 'attachment', name: 'recording.mov', mimeType: 'video/quicktime', status: 'failed' },
];

/**
 * Keeps a model choice in local state, in the shape the composer expects. The menu is built again
 * from `picked` on each render, so a pick shows up at once. No pick and no effort are set at
 * first.
 */
function useChoice(unavailablePick?: string): ModelChoice {
  const [picked, pick] = useState<string>();
  const [effort, pickEffort] = useState<EffortLevel>();
  // The argument is read on the first render only; passing another one later does not open the
  // notice again.
  const [noticeOpen, setNoticeOpen] = useState(Boolean(unavailablePick));
  return {
    menu: buildChatModelMenu(config, picked),
    loading: false,
    effort,
    pick,
    pickEffort,
    unavailablePick,
    noticeOpen,
    // Closes the notice but leaves `unavailablePick` set.
    acknowledgeNotice: () => setNoticeOpen(false),
  };
}

/** Sends a message after a second, or refuses it. */
function LiveComposer() {
  const { colors } = useTheme();
  // Created once and kept, because the button that adds a chip and the composer must work on the
  // same draft object.
  const [draft] = useState(() => createComposerDraft());
  const [sent, setSent] = useState('');
  const [refuses, setRefuses] = useState(false);
  const choice = useChoice();
  // Returns 'rejected' for a refusal and undefined otherwise. `refuses` is the value from the
  // render that made this function, so switching it during the wait affects the next message, not
  // this one. After a refusal the last accepted text stays on show.
  const send = async (message: string) => {
    await wait(1000);
    if (refuses) return 'rejected';
    setSent(message);
  };
  return (
    <View style={{ gap: spacing.md }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm }}>
        <Button
          size="sm"
          variant="secondary"
          title="Add a chip"
          onPress={() => addChips(draft, chipForPick({ kind: 'env', key: 'SHEET_ID' }))}
        />
        <Button
          size="sm"
          variant="secondary"
          title={refuses ? 'Refuses' : 'Accepts'}
          onPress={() => setRefuses(!refuses)}
        />
      </View>
      <Text style={{ color: colors.muted, fontSize: fontSize.small }}>{sent && `Sent: ${sent}`}</Text>
      <Composer draft={draft} busy={false} baseId="bse1" model={choice} onSend={send} onStop={nothing} />
    </View>
  );
}

function States() {
  const choice = useChoice();
  // No model in the config has this key, and passing it opens the notice from the start.
  const withNotice = useChoice(keyOf('acme/gone'));
  const { colors } = useTheme();
  // Spread first in each composer, so that a prop written after it wins, as `busy` does. Composers
  // that keep this `model` share one choice: a pick in one changes the others.
  const shared = { busy: false, onSend: nothing, onStop: nothing, baseId: 'bse1', model: choice };
  return (
    <>
      <Section title="With chips">
        <Composer {...shared} initialText="Compare these with last year." initialTokens={chips} />
      </Section>
      <Section title="A reply is running">
        <Composer {...shared} busy />
      </Section>
      <Section title="Its model is gone">
        <Composer {...shared} model={withNotice} />
      </Section>
      <Section title="Compact, with a header">
        <Composer {...shared} compact model={undefined} surface="card" placeholder="Message Nuvik in Sales" />
        <Composer
          {...shared}
          compact
          model={undefined}
          surface="glass"
          header={<Text style={{ color: colors.text, fontSize: fontSize.small }}>Clean the leads</Text>}
        />
      </Section>
      <Section title="Read only, and without a base">
        <Composer {...shared} disabled />
        <Composer {...shared} baseId={undefined} inline initialText={'One\nTwo\nThree\nFour\nFive\nSix\nSeven'} />
      </Section>
    </>
  );
}

export function ComposerPage() {
  return (
    <GalleryPage>
      <Section title="Composer">
        <LiveComposer />
      </Section>
      <States />
    </GalleryPage>
  );
}
