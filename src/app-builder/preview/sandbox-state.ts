/** What the server says about the sandbox behind a preview. */
export interface SandboxAnswer {
  /** The preview can be shown. */
  ready?: boolean;
  /** The sandbox runs. */
  alive?: boolean;
  /** "warming", "starting", "failed" or "stopped". The client ignores any other word. */
  phase?: string;
  previewUrl?: string;
  message?: string;
}

export interface SandboxState {
  phase: 'none' | 'loading' | 'ready' | 'failed';
  previewUrl?: string;
  message?: string;
}

export const isComingUp = ({ ready, phase }: SandboxAnswer) => !ready && (phase === 'warming' || phase === 'starting');

export function derivePhase(answer: SandboxAnswer, knownUrl?: string): SandboxState {
  const { ready, alive, phase, message } = answer;
  const previewUrl = answer.previewUrl || knownUrl;
  if (ready && previewUrl) return { phase: 'ready', previewUrl, message };
  if (phase === 'failed') return { phase, message };
  return { phase: alive || isComingUp({ phase }) ? 'loading' : 'none', previewUrl, message };
}
