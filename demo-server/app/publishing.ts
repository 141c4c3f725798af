/*
 * Publishes an app step by step and takes it offline again. `startDeploy` sets `deploy` going
 * without waiting for it; `deploy` writes its events into an array in `running` and its state into
 * `app.deploy`. The stream reads that array, and the status route reads the state, so a client may
 * follow either. One app has at most one deploy at a time, and a second request joins it.
 */
import { DeployAppRoute, type IDeployAppRo } from '@/api/app/deploy/deploy-app';
import type { IAppDeployProgressEvent, IAppDeployProgressStep } from '@/api/app/deploy/deploy-progress-event';
import { GetDeployStatusRoute } from '@/api/app/deploy/get-deploy-status';
import { StreamDeployAppRoute } from '@/api/app/deploy/stream-deploy-app';
import { UnpublishAppRoute } from '@/api/app/deploy/unpublish-app';
import { HttpErrorCode } from '@/core/http-error';

import { takeTime } from '../chat/pace';
import { answer, Refusal } from '../router';
import { addressOf } from './addresses';
import { configOf, findApp, type AppNode, type BuiltApp, takeTrouble } from './built-apps';

/** How long each step takes, counted in events of the agent: so it follows the pace that a test sets. */
const STEP_EVENTS = 60;

const STEPS: [step: IAppDeployProgressStep, message: string][] = [
  ['prepare', 'Preparing'],
  ['version-save', 'Saving the version'],
  ['artifact-build', 'Building'],
  ['artifact-upload', 'Uploading'],
  ['runtime-create', 'Creating the runtime'],
  ['domain-setup', 'Setting up the address'],
  ['deployment-create', 'Creating the deployment'],
];

const FAILURE = 'The build ran out of memory';

/** The events of the deploy that an app is at, for all who read along. */
const running = new WeakMap<BuiltApp, IAppDeployProgressEvent[]>();

/** Deploys the app, whether or not anybody reads the events. */
async function deploy(node: AppNode, app: BuiltApp, { showBadge = app.showBadge }: IDeployAppRo) {
  const events: IAppDeployProgressEvent[] = [];
  // Version and settings are noted at the start. If version 5 is added while 4 is being deployed,
  // 4 is what gets published, and the app then shows unpublished changes. The first entry must
  // exist, which `startDeploy` has checked.
  const [{ version }] = app.versions;
  const publishedConfig = configOf(app);
  // The number of events so far makes the ids differ within a step: `prepare-0` for its start,
  // `prepare-1` for its end. `more` is spread last, so that it can replace the status `running`.
  const tell = (step: IAppDeployProgressStep, message: string, more?: Partial<IAppDeployProgressEvent>) =>
    events.push({ id: `${step}-${events.length}`, step, status: 'running', message, timestamp: Date.now(), ...more });

  running.set(app, events);
  // Set before the first wait, so a request that comes right after already sees `deploying` and
  // does not start another deploy.
  app.deploy = { status: 'deploying', version, startTime: Date.now() };
  for (const [step, message] of STEPS) {
    tell(step, message);
    await takeTime(STEP_EVENTS);
    if (takeTrouble(app, step)) {
      tell(step, message, { status: 'failed', error: FAILURE });
      // The published version and address are not touched, so what was online before a failed
      // deploy stays online.
      app.deploy = { ...app.deploy, status: 'failed', error: FAILURE, endTime: Date.now() };
      running.delete(app);
      return;
    }
    tell(step, message, { status: 'success' });
  }
  // The deploy is over, so only its status tells of it from now on.
  running.delete(app);
  await takeTime(2 * STEP_EVENTS);
  Object.assign(app, { showBadge, publishedConfig });
  node.resourceMeta.publishedVersion = version;
  // Needs the published version from the line before, since `addressOf` gives null for an app that
  // is not published.
  node.resourceMeta.publicUrl = addressOf(node, app).accessUrl;
  app.deploy = { ...app.deploy, status: 'success', publicUrl: node.resourceMeta.publicUrl!, endTime: Date.now() };
}

/** Starts a deploy, or joins the one that runs already. */
function startDeploy({ node, app }: ReturnType<typeof findApp>, request: IDeployAppRo) {
  if (!app.versions.length) throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'The app has no code yet');
  if (app.deploy.status !== 'deploying') void deploy(node, app, request);
  return app;
}

export const publishingAnswers = [
  answer(DeployAppRoute, (call) => {
    startDeploy(findApp(call, 'app|update'), call.body);
    return { status: 'deploying' as const };
  }),

  answer(StreamDeployAppRoute, async function* (call) {
    const app = startDeploy(findApp(call, 'app|update'), call.body);
    // Between the last event and the final status there is no array any more, though the status is
    // still `deploying`. Who joins then gets an empty stream that ends at once.
    const events = running.get(app) ?? [];
    // Each reader counts for itself from 0, so one who joins late still gets the earlier events.
    // The second condition waits for more while the deploy is under way; the first hands out what
    // is left after the array was taken from `running`, such as the event of a failure.
    for (let next = 0; next < events.length || running.get(app) === events;) {
      if (next < events.length) yield events[next++];
      else await takeTime();
    }
  }),

  answer(GetDeployStatusRoute, (call) => findApp(call, 'app|read').app.deploy),

  answer(UnpublishAppRoute, (call) => {
    const { node, app } = findApp(call, 'app|update');
    // Returns before anything is changed, so the app stays online, and the next attempt works.
    if (takeTrouble(app, 'unpublish')) return { status: 'failed' as const, error: 'The host did not answer' };
    Object.assign(node.resourceMeta, { publishedVersion: null, publicUrl: null });
    app.deploy = { status: 'idle' };
    return { status: 'success' as const };
  }),
];
