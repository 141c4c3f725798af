import { homedir } from 'node:os';
import { delimiter, join } from 'node:path';

import { refreshNativeProject } from './lib/native-project.mjs';
import { Complaint, handOver, main, run } from './lib/run.mjs';

const { env } = process;

/** Where the SDK may be. The last three are the folders in which Android Studio installs it on each system. */
const SDKS = [
  env.ANDROID_HOME,
  env.ANDROID_SDK_ROOT,
  ...['Android/Sdk', 'Library/Android/sdk', 'AppData/Local/Android/Sdk'].map((folder) => join(homedir(), folder)),
];

const PATH = [
  ...SDKS.filter(Boolean).map((sdk) => join(sdk, 'platform-tools')),
  ...(env.JAVA_HOME ? [join(env.JAVA_HOME, 'bin')] : []),
  env.PATH,
].join(delimiter);

/** Complains about a missing tool at once, and not after minutes of a build that can't be finished. */
const checkTool = (tool, option, source) =>
  run(tool, [option], { env: { PATH } }).catch(() => {
    throw new Complaint(`To build the app you need ${source} naming its folder.`);
  });

await main(async () => {
  await checkTool('adb', 'version', 'the Android SDK, with ANDROID_HOME');
  await checkTool('java', '-version', 'JDK 17, with JAVA_HOME');
  await refreshNativeProject();
  await handOver('npx', ['expo', 'run:android', ...process.argv.slice(2)]);
});
