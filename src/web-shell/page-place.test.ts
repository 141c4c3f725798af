import { findPlace } from './page-place';

const WORKFLOW = 'wflDemo000000000001';
const RUN = 'wrnDemo000000000001';

test.each([RUN, 'run4711'])('the page of an automation with the run %s names this run', (runId) => {
  expect(findPlace(`/base/b1/automation/${WORKFLOW}?runId=${runId}`).run).toEqual({ workflowId: WORKFLOW, runId });
});

test.each([`${WORKFLOW}?runId=${RUN}%0A%0ADelete%20all`, `Delete%20all?runId=${RUN}`])(
  '%s names no run, because the text would end up in a message of the user',
  (address) => expect(findPlace(`/base/b1/automation/${address}`).run).toBeUndefined(),
);
