const FRAME_MS = 1000 / 60;

/**
 * Serves the frames of a page turn at an even pace, counted from its start, whatever the display does. All others, and all
 * while the page is hidden, come with the display's own.
 */
export class FrameClock {
  private readonly timers = new Map<number, ReturnType<typeof setTimeout>>();
  private readonly frames = new Map<number, number>();
  private count = 0;

  constructor(private readonly pace: 'steady' | 'display') {}

  request(callback: (time: number) => void, turnStart?: number): number {
    const id = ++this.count;
    const now = performance.now();
    if (this.pace === 'display' || turnStart === undefined || document.hidden) this.show(id, callback);
    else {
      const next = turnStart + (Math.floor((now - turnStart) / FRAME_MS) + 1) * FRAME_MS;
      const serve = () => {
        this.timers.delete(id);
        if (document.hidden) this.show(id, callback);
        else callback(performance.now());
      };
      this.timers.set(id, setTimeout(serve, Math.max(1, next - now)));
    }
    return id;
  }

  private show(id: number, callback: (time: number) => void) {
    const serve = () => {
      this.frames.delete(id);
      callback(performance.now());
    };
    this.frames.set(id, requestAnimationFrame(serve));
  }

  cancel(id: number) {
    clearTimeout(this.timers.get(id));
    cancelAnimationFrame(this.frames.get(id) ?? 0);
    this.timers.delete(id);
    this.frames.delete(id);
  }

  destroy() {
    for (const id of [...this.timers.keys(), ...this.frames.keys()]) this.cancel(id);
  }
}
