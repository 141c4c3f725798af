/*
 * Plays the sandbox in which an app's preview runs. The client sends heartbeats; one that asks to
 * warm starts `wake`, which moves the sandbox through its phases in the background while later
 * heartbeats report how far it is. The heartbeats also keep a running sandbox alive, since one
 * without them for long enough counts as stopped.
 */
import { z } from 'zod';

import { appParamsSchema } from '@/api/app/app-params';
import { jsonResponse } from '@/api/route';

import { atStart } from '../at-start';
import { takeTime } from '../chat/pace';
import { answer } from '../router';
import { findApp, type BuiltApp, takeTrouble } from './built-apps';

/** How long each phase takes, counted in events of the agent: so it follows the pace that a test sets. */
const PHASE_EVENTS = 100;
/** A sandbox whose preview nobody looks at is stopped. */
const UNUSED_MS = 5 * 60_000;

interface Sandbox {
  phase: 'stopped' | 'warming' | 'starting' | 'running' | 'failed';
  usedAt: number;
}

const sandboxes = new Map<string, Sandbox>();
atStart(() => sandboxes.clear());

function sandboxOf(appId: string): Sandbox {
  const known = sandboxes.get(appId);
  // Only a running sandbox can expire: with a last heartbeat 6 minutes ago it is replaced by a
  // stopped one. The others are kept whatever their age, so `wake` goes on changing the same
  // object that the map holds.
  const isInUse = known && (known.phase !== 'running' || Date.now() - known.usedAt < UNUSED_MS);
  const sandbox: Sandbox = isInUse ? known : { phase: 'stopped', usedAt: 0 };
  sandboxes.set(appId, sandbox);
  return sandbox;
}

async function wake(sandbox: Sandbox, app: BuiltApp) {
  sandbox.phase = 'warming';
  await takeTime(PHASE_EVENTS);
  sandbox.phase = 'starting';
  await takeTime(PHASE_EVENTS);
  // The trouble is used up here, so warming a failed sandbox again brings it to running.
  sandbox.phase = takeTrouble(app, 'preview') ? 'failed' : 'running';
}

export const previewPath = (appId: string) => `/preview/${appId}/`;

export const sandboxHeartbeatAnswers = [
  answer(
    {
      method: 'post',
      path: '/base/{baseId}/app/{appId}/sandbox/heartbeat',
      request: { params: appParamsSchema, query: z.object({ action: z.literal('warm').optional() }) },
      responses: {
        200: jsonResponse(
          'How the sandbox is',
          z.object({
            ready: z.boolean(),
            alive: z.boolean(),
            phase: z.string(),
            previewUrl: z.string().optional(),
            message: z.string().optional(),
          }),
        ),
      },
      tags: ['app'],
    },
    (call) => {
      const { app } = findApp(call, 'app|update');
      const { appId } = call.params;
      const sandbox = sandboxOf(appId);
      const isUp = sandbox.phase !== 'stopped' && sandbox.phase !== 'failed';
      // Warming and starting count as up, so repeated heartbeats do not start a second `wake`. It
      // sets its first phase before it waits, so this very answer already says `warming`. An app
      // without code is not started.
      if (call.query.action === 'warm' && app.versions.length && !isUp) void wake(sandbox, app);
      // Must come after `sandboxOf`, which judges by the time of the heartbeat before.
      sandbox.usedAt = Date.now();
      const { phase } = sandbox;
      const ready = phase === 'running';
      return {
        ready,
        alive: phase !== 'stopped',
        phase,
        previewUrl: ready ? new URL(previewPath(appId), call.context.req.url).href : undefined,
        message: phase === 'failed' ? 'The sandbox ran out of memory' : undefined,
      };
    },
  ),
];
