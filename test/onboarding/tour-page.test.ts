/** @jest-environment jsdom */
import { buildTourHtml } from '@/onboarding/tour/tour-protocol';

test('the welcome tour runs in the old web engine that a phone has before its first update', async () => {
  const page = buildTourHtml({
    theme: 'light',
    locale: 'de',
    card: 1,
    seen: [0],
    finalAction: 'signIn',
    insets: { top: 24, bottom: 0 },
  });
  // Functions that came into browsers between 2020 and 2022. Such an engine lacks them.
  const newer: [object, string][] = [
    [Object, 'hasOwn'],
    [Array.prototype, 'at'],
    [String.prototype, 'replaceAll'],
    [Element.prototype, 'replaceChildren'],
    [ShadowRoot.prototype, 'replaceChildren'],
  ];
  for (const [owner, name] of newer) Reflect.deleteProperty(owner, name);
  HTMLCanvasElement.prototype.getContext = () => null;
  window.matchMedia = () => ({ matches: false }) as MediaQueryList;

  const said = await new Promise((resolve) => {
    const messages: string[] = [];
    const postMessage = (text: string) => messages.push(text) === 2 && resolve(messages);
    Object.assign(window, { ReactNativeWebView: { postMessage } });
    document.write(page);
    document.close();
  });
  expect(said).toEqual(['{"type":"settled","card":1,"seen":[0,1]}', '{"type":"ready"}']);
});
