import { useEffect, useEffectEvent, useState } from 'react';

import { reply, text, userMessage } from '@/chat-core/demo/demo-part';
import { markdownPerf } from '@/content/markdown/markdown-perf';
import { perfMarkdown } from '@/content/markdown/perf-markdown';
import { writeDocument } from '@/device/files/write-document';

import type { useDemoChat } from './use-demo-chat';

const WORDS = 2000;
const CHUNK = 72;
const FIRST_CHUNK_MS = 300;
const CHUNK_MS = 50;

/** Streams a long text once, and tells how smoothly it was drawn. */
export function useStreamProbe(enabled: boolean, chat: ReturnType<typeof useDemoChat>): string | undefined {
  const [summary, setSummary] = useState<string>();

  function finish(words: string) {
    chat.setStatus('ready');
    const result = markdownPerf.end(words.split(/\s+/).filter(Boolean).length, words.length);
    console.log(`[perf] ${result}`);
    setSummary(result);
    try {
      writeDocument('perf-summary.txt', result);
    } catch {
      console.log('[perf] could not write the summary');
    }
  }

  const run = useEffectEvent(() => {
    const words = perfMarkdown(WORDS);
    const id = `a-perf-${Date.now()}`;
    chat.add(userMessage('u-perf', text('Stream 2000 words')), reply({ id }));
    chat.setStatus('streaming');
    markdownPerf.begin();
    const count = Math.ceil(words.length / CHUNK);
    for (let index = 1; index <= count; index++) {
      chat.after(FIRST_CHUNK_MS + (index - 1) * CHUNK_MS, () => {
        markdownPerf.chunk();
        chat.change(id, { parts: [text(words.slice(0, index * CHUNK))] });
        if (index === count) finish(words);
      });
    }
  });
  useEffect(() => {
    if (!enabled) return;
    run();
    // Ends the measurement, which would else go on counting frames.
    return () => void markdownPerf.end(0, 0);
  }, [enabled]);
  return summary;
}
