import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';

import { hasLostStream, shouldAttachActiveGeneration } from '../resume/generation-activity';
import { shouldForceAttachActiveGeneration, type ProbeReason } from '../resume/probe-reason';

/** A chat that just opened may be attaching already, and a stream that waits for a reader is then no news. */
const isOpening = (reason: ProbeReason) => reason === 'mount' || reason === 'initial-db-sync';

/** Whether to attach to the running reply, and whether to do so although it counts as attached. */
export function planAttach(
  status: IChatGenerationStatus,
  reason: ProbeReason,
  localStreamRuns: boolean,
): 'no' | 'once' | 'force' {
  const insists = shouldForceAttachActiveGeneration(reason);
  const lost = hasLostStream(status);
  if (!shouldAttachActiveGeneration(status) || (localStreamRuns && !lost && !insists)) return 'no';
  const force = insists || (lost && !(status.transportState === 'attachable' && isOpening(reason)));
  return force ? 'force' : 'once';
}
