import { getConfig } from 'expo/config';
import { readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';

import type { App } from './device/phone';
import type { NativeSide } from './native-side/read-native-side';

/** Describes an app that was built into `folder`. The settings of the app come from `project`. */
export function readApp(folder: string, native: NativeSide, project = '.'): App {
  const { fileMetadata } = JSON.parse(readFileSync(join(folder, 'metadata.json'), 'utf8'));
  return {
    file: resolve(folder, fileMetadata.android.bundle),
    config: getConfig(resolve(project), { isPublicConfig: true }).exp,
    native,
  };
}
