import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { MarkerText } from '@/chat/marker-text';
import { AssistantHeader } from '@/chat/rows/assistant-header';
import { CompactionRow } from '@/chat/rows/compaction-row';
import { ConversationInputBubble } from '@/chat/rows/conversation-input-bubble';
import { ErrorBanner } from '@/chat/rows/error-banner';
import { NuvikAvatar } from '@/chat/rows/nuvik-avatar';
import { RecoveryRow } from '@/chat/rows/recovery-row';
import { selectText } from '@/chat/select-text/select-text';
import { SelectTextSheet } from '@/chat/select-text/select-text-sheet';
import type { ChatRecovery } from '@/chat/session/session-state';
import { FilePreviewModal } from '@/content/files/file-preview-modal';
import { markdownPerf } from '@/content/markdown/markdown-perf';
import { MarkdownText } from '@/content/markdown/markdown-text';
import { perfMarkdown } from '@/content/markdown/perf-markdown';
import { StreamedMarkdown } from '@/content/markdown/streamed-markdown';
import { Button } from '@/ui/button';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

const PICTURE =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAABAAAAAGAgMAAAC3EvZ0AAAACVBMVEWOxf8vb0////+j1Qh4AAAAIUlEQVR4nGNgYGBoYOBgAAEBEBHC4MDAGsoYwBAaGhoKAB4QAywtoRXHAAAAAElFTkSuQmCC';

const MARKDOWN = `# What I found
The **north** route takes *two days*, and ~~three~~ four vans can't take it. See [the map](https://example.com/map), www.example.com or write to ada@example.com; \`report.md\` has the rest.

## Next steps
1. Call Ada, who knows the road. She is in the office until five, and at home after that.
2. Book the vans:
   - two for Monday
   - one for Tuesday
3. Tell the team

- [x] Prices compared
- [ ] Contract signed

### The days
| Day | Customer | Distance | Van | Remarks |
| :-- | --- | --: | :-: | --- |
| Monday | Ada Lovelace | 120 km | 1 | Bring the **long** ladder, the short one is broken |
| Tuesday | 佐藤 | 80 km | 2 | First call<br>then drive |

| Total | Cost |
| --- | --- |
| 200 km | 84 € |

> Nobody drives alone in winter.

\`\`\`ts
const distance = days.reduce((sum, day) => sum + day.distance, 0);
console.log(\`That makes \${distance} km\`);
\`\`\`

![The lake](${PICTURE})

---

كل يوم هو بداية جديدة`;

const FILES = `@att[Lake.svg](type:image/svg+xml;url:https://example.com/lake.svg)
@att[Prices.xlsx](type:application/vnd.ms-excel;url:https://example.com/prices.xlsx)`;

const MARKERS = `@tbl[Orders](id:tblOrders)
@viw[Late orders](tableId:tblOrders;viewId:viwLate)
/weekly-report
Which of these are late? The rules are at https://example.com/rules.`;

const recovery = (retry: Partial<ChatRecovery['retry']>, active = false) =>
  ({ active, reconnecting: true, retry: { attempt: 0, maxAttempts: 10, visible: true, ...retry } }) as ChatRecovery;

export function ChatTextPage() {
  const { colors } = useTheme();
  const [opened, setOpened] = useState('');
  const [now] = useState(Date.now);
  const text = { fontSize: fontSize.bodyLg, lineHeight: 22 };
  return (
    <GalleryPage>
      <Section title="Markdown">
        <View>
          <MarkdownText>{MARKDOWN}</MarkdownText>
        </View>
      </Section>
      <Section title="Muted">
        <MarkdownText muted>{'Reads a **spreadsheet**.\n\n- Sheets\n- Cells'}</MarkdownText>
      </Section>
      <Section title="Written by the user">
        <MarkerText text={MARKERS} textStyle={text} color={colors.text} baseId="bse1" onOpenPath={setOpened} />
        <MarkerText text={FILES} textStyle={text} color={colors.text} />
        <ConversationInputBubble text="And the ones from March?" pending />
        <ConversationInputBubble text={MARKERS} />
        <Text accessibilityLiveRegion="polite" style={{ color: colors.muted }}>
          Opened: {opened || 'nothing yet'}
        </Text>
        <Button title="Select text" variant="secondary" onPress={() => selectText(MARKDOWN)} />
      </Section>
      <Section title="Assistant">
        <AssistantHeader />
        <AssistantHeader loading startedAt={now - 8000} />
        <View style={{ flexDirection: 'row', gap: spacing.xl }}>
          <NuvikAvatar size={96} />
          <NuvikAvatar size={96} loading />
        </View>
      </Section>
      <Section title="Status">
        <View>
          <ErrorBanner error={{ title: '', description: '' }} onRetry={() => setOpened('retry')} />
          <ErrorBanner
            error={{ title: 'Server error', description: 'The sandbox runtime reported a problem. Please try again.' }}
            onRetry={() => setOpened('retry')}
          />
          <ErrorBanner error={{ title: 'Insufficient credits to chat', description: '', retryable: false }} />
        </View>
        <View>
          <RecoveryRow recovery={recovery({})} />
          <RecoveryRow recovery={recovery({}, true)} />
          <RecoveryRow recovery={recovery({ attempt: 1 })} />
          <RecoveryRow recovery={recovery({ visible: false })} />
          <RecoveryRow recovery={recovery({ giveUp: true, retryNow: () => setOpened('reconnect') })} />
        </View>
        <View>
          <CompactionRow data={{ status: 'compacting' }} />
          <CompactionRow />
          <CompactionRow data={{ trigger: 'manual' }} />
          <CompactionRow data={{ errorMessage: 'Out of memory' }} />
        </View>
      </Section>
      <Section title="A growing reply">
        <GrowingReply />
      </Section>
      <SelectTextSheet />
      <FilePreviewModal />
    </GalleryPage>
  );
}

const CHUNK = /[\s\S]{1,72}/g;
const CHUNK_MS = 50;

/** Streams a long reply, and shows how smoothly that went. */
function GrowingReply() {
  const { colors } = useTheme();
  const [chunks, setChunks] = useState<string[]>([]);
  const [shown, setShown] = useState(0);
  const [summary, setSummary] = useState('');
  const growing = shown < chunks.length;

  useEffect(() => {
    if (!growing) return;
    const timer = setTimeout(() => {
      markdownPerf.chunk();
      setShown(shown + 1);
      if (shown + 1 < chunks.length) return;
      const text = chunks.join('');
      setSummary(markdownPerf.end(text.split(/\s+/).length, text.length));
    }, CHUNK_MS);
    return () => clearTimeout(timer);
  }, [chunks, growing, shown]);

  const begin = (text: string) => {
    setChunks(text.match(CHUNK) ?? []);
    setShown(0);
    markdownPerf.begin();
  };
  return (
    <View style={{ gap: spacing.md }}>
      <Button title="Stream the text above" variant="secondary" onPress={() => begin(MARKDOWN)} />
      <Button title="Stream 2000 words" variant="secondary" onPress={() => begin(perfMarkdown())} />
      <Text accessibilityLiveRegion="polite" style={{ color: colors.muted }}>
        {summary}
      </Text>
      <View>
        <StreamedMarkdown text={chunks.slice(0, shown).join('')} growing={growing} />
      </View>
    </View>
  );
}
