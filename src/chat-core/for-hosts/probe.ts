import type { ProbeResult } from '../resume/reply-search';

/** One look at how the reply stands, with all that follows from it. */
export class Probe {
  readonly answer: Promise<ProbeResult>;
  /** Ends the probe with this answer for all who wait for it. What the probe still does has no effect any more. */
  end!: (answer: ProbeResult | Promise<ProbeResult>) => void;
  private readonly life = new AbortController();

  constructor(
    look: (probe: Probe) => Promise<ProbeResult>,
    /** The local stream ran when the probe began. */
    readonly sawStream: boolean,
  ) {
    this.answer = new Promise((resolve, reject) => {
      this.end = (answer) => {
        this.life.abort();
        resolve(answer);
      };
      look(this).then(resolve, reject);
    });
  }

  get signal(): AbortSignal {
    return this.life.signal;
  }

  /** Once the probe has been ended, whoever waits here is never called back. */
  wait<Value>(work: Promise<Value>): Promise<Value> {
    return new Promise((resolve, reject) => {
      work.then(
        (value) => this.signal.aborted || resolve(value),
        (error: unknown) => this.signal.aborted || reject(error),
      );
    });
  }
}
