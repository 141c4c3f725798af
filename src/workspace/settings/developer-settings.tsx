import { streamChaos } from '@/chat/session/stream-fetch';
import { showAlert } from '@/device/alert';
import { getAppUrl } from '@/device/auth-browser';
import { prepareNuvikFrames, StatusActivity } from '@/device/other-platforms';
import { ListGroup } from '@/ui/lists/list-group';
import { webPerf } from '@/web-shell/web-perf';
import { useShellStore } from '@/web-shell/web-shell-store';

import { SettingsRow } from './settings-row';

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** Shows on the lock screen what a live activity looks like while Nuvik works. */
async function runLiveActivityDemo() {
  StatusActivity.getInstances().forEach((running) => running.end());
  const [nuvikUri] = (await prepareNuvikFrames()) ?? [];
  const working = { title: 'Nuvik', state: 'Working', nuvikUri };
  const activity = StatusActivity.start(working, getAppUrl(''));
  await wait(4000);
  activity.update({ ...working, state: '2 running' });
  await wait(4000);
  activity.update(working);
  await wait(3000);
  activity.end();
}

/** Tools for developers of the client. Their texts are only in English. */
export const DeveloperSettings = () => (
  <ListGroup separatorInset="both">
    <SettingsRow
      icon="bolt"
      title="Break the next reply"
      onPress={() => {
        streamChaos.dropNextStream = true;
      }}
    />
    <SettingsRow icon="refresh" title="Reload the web pages" onPress={() => useShellStore.getState().reload()} />
    <SettingsRow icon="clock" title="Times of the web pages" onPress={() => showAlert('Web pages', webPerf.format())} />
    <SettingsRow icon="live" title="Live activity" onPress={() => void runLiveActivityDemo()} />
  </ListGroup>
);
