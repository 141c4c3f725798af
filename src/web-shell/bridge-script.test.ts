import { INJECTED_JAVASCRIPT } from './bridge-script';
import { webNavigateScript } from './page-scripts';

const TABLE = '/base/b1/table/t1';
const VIEW = `${TABLE}/viw1`;
const DASHBOARD = '/base/b1/dashboard/d1';

/** A document of the hosted application. The test decides what its router does. */
function openDocument() {
  const listeners: Record<string, (...values: unknown[]) => void> = {};
  const answers: Record<string, (taken: boolean) => void> = {};
  const reports: object[] = [];
  const loaded: string[] = [];
  const push = (path: string) => {
    listeners.routeChangeStart(path);
    return new Promise<boolean>((answer) => (answers[path] = answer));
  };
  const events = { on: (name: string, listener: () => void) => (listeners[name] = listener) };
  const postMessage = (text: string) => {
    const { type, phase, url, asked } = JSON.parse(text);
    if (type === 'route' && phase === 'complete') reports.push([url, asked]);
  };
  const page = {
    window: {
      next: { router: { push, events } },
      ReactNativeWebView: { postMessage },
      addEventListener() {},
      location: { replace: (path: string) => void loaded.push(path) },
    },
    document: { querySelector: () => null },
    location: {},
    MutationObserver: class {
      observe() {}
    },
    cancelAnimationFrame() {},
  };
  const run = (script: string) => new Function(...Object.keys(page), script)(...Object.values(page));
  run(INJECTED_JAVASCRIPT);
  return {
    reports,
    loaded,
    visit: (path: string) => run(webNavigateScript(path)),
    reach: (path: string) => listeners.routeChangeComplete(path),
    cancel: (path: string) => listeners.routeChangeError({ cancelled: true }, path),
    refuse: async (path: string) => answers[path](false),
  };
}

test('a page says which request it answers, even if another page has been requested in the meantime', async () => {
  const { visit, reach, cancel, refuse, reports, loaded } = openDocument();
  visit(TABLE);
  reach(VIEW);
  reach(DASHBOARD);
  for (const path of [VIEW, DASHBOARD, VIEW, DASHBOARD]) visit(path);
  cancel(VIEW);
  reach(VIEW);
  expect(reports).toEqual([
    [VIEW, TABLE],
    [DASHBOARD, undefined],
    [VIEW, VIEW],
  ]);
  await refuse(DASHBOARD);
  expect(loaded).toEqual([DASHBOARD]);
});
