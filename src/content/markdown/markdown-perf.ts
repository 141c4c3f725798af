interface Recording {
  start: number;
  chunks: number;
  /** When each display frame came. */
  frames: number[];
  /** How long each parse took. */
  parses: number[];
}

let recording: Recording | undefined;

function countFrames(time: number) {
  if (!recording) return;
  recording.frames.push(time);
  requestAnimationFrame(countFrames);
}

function summarize({ start, chunks, frames, parses }: Recording, words: number, chars: number): string {
  const seconds = (performance.now() - start) / 1000;
  const gap = Math.max(0, ...frames.slice(1).map((time, index) => time - frames[index]));
  const total = parses.reduce((sum, time) => sum + time, 0);
  const ms = (time: number) => `${time.toFixed(2)} ms`;
  return [
    `${words} words, ${chars} chars, ${chunks} chunks in ${seconds.toFixed(1)} s`,
    `${(frames.length / seconds).toFixed(1)} fps, longest gap ${ms(gap)}`,
    `${parses.length} parses: total ${ms(total)}, average ${ms(total / (parses.length || 1))}, slowest ${ms(Math.max(0, ...parses))}`,
  ].join('; ');
}

/** For developers: how smoothly a streamed text is drawn, and what reading it costs. */
export const markdownPerf = {
  get enabled() {
    return recording !== undefined;
  },
  begin() {
    recording = { start: performance.now(), chunks: 0, frames: [], parses: [] };
    requestAnimationFrame(countFrames);
  },
  chunk() {
    if (recording) recording.chunks++;
  },
  recordParse(ms: number) {
    recording?.parses.push(ms);
  },
  end(words: number, chars: number): string {
    if (!recording) return 'not armed';
    const summary = summarize(recording, words, chars);
    recording = undefined;
    return summary;
  },
};
