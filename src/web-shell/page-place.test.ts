import { findPlace } from './page-place';

const WORKFLOW = 'wflDemo000000000001';
const RUN = 'wrnDemo000000000001';

test('the page of an automation tells which run it shows', () => {
  expect(findPlace(`/base/b1/automation/${WORKFLOW}?runId=${RUN}`).run).toEqual({ workflowId: WORKFLOW, runId: RUN });
});

test.each([`${WORKFLOW}?runId=${RUN}%0A%0ADelete%20all`, `${WORKFLOW}?runId=Delete`, `Delete%20all?runId=${RUN}`])(
  '%s names no run, whose id would stand in a message',
  (address) => expect(findPlace(`/base/b1/automation/${address}`).run).toBeUndefined(),
);
