/*
 * Plays an agent that works on an app: it speaks, makes three tool calls whose outputs are fixed
 * texts, adds a version to the app and reports the change.
 */
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';

import type { Chat } from './chats';
import type { Script } from './reply';
import { addVersion, appNodes, builtApp } from '../app/built-apps';

const SRC = '/home/agent/app/src';

/** Writes the code for what the user wants, and so makes the next version of the app. */
export const buildApp =
  ({ baseId, resourceId, createdBy }: Chat): Script =>
  async (reply, prompt) => {
    // The chat must belong to an app that is a node of its base, because nothing here handles a
    // missing node.
    const node = appNodes(baseId).find((one) => one.resourceId === resourceId)!;
    const app = builtApp(node);
    const wish = prompt.slice(0, 80);
    // Read before addVersion runs, so that the first build is reported as create and later ones as
    // update.
    const isNew = !app.versions.length;
    await reply.write(isNew ? 'I set the app up and write its first pages.' : 'I look at the pages that this changes.');
    await reply.call('Read', { file_path: `${SRC}/pages/start.tsx` }, { output: 'export function Start() {}' });
    await reply.call('Edit', { file_path: `${SRC}/pages/start.tsx` }, { output: 'Changed' });
    const command = { command: 'npm run build', description: 'Build the app' };
    // The id of the build call is kept because the reported change refers to it.
    const toolCallId = await reply.call('Bash', command, { output: { stdout: 'Built in 1.2 s', exitCode: 0 } });
    const version = addVersion(app, wish, createdBy);
    const change = {
      id: 'op1',
      command: 'app:update',
      baseId,
      success: true,
      resourceType: BaseNodeResourceType.App,
      action: isNew ? 'create' : 'update',
      resourceId,
      name: node.resourceMeta.name,
      app: { version },
    };
    await reply.add('data-resource-changes', {
      toolCallId,
      orvaneCli: { navigation: 'auto', operations: [change] },
    });
    await reply.write(`Version ${version} is ready: “${wish}” is on the start page. Try it in the preview.`);
  };
