/** @jest-environment jsdom */

jest.mock('./keyboard/keyboard', () => ({ hasKeys: () => true }));

const find = (name: string) => document.getElementById(name)!;

test('whoever closes a chat and opens it again at once is in its composer', () => {
  jest.useFakeTimers();
  // Nothing is laid out here, so whatever is in the page counts as shown.
  Element.prototype.getClientRects = () => [{}] as unknown as DOMRectList;
  const Observer = class {
    observe() {}
    disconnect() {}
  };
  Object.assign(globalThis, { ResizeObserver: Observer, MutationObserver: Observer });
  document.body.innerHTML = `<main id="root">
      <div id="bar"><button id="open" tabindex="0"></button></div>
      <div id="chat"><button id="close" tabindex="0"></button><textarea data-typing="true"></textarea></div>
    </main>`;
  const { goOnBeside } = require('./focus-return.web');
  jest.runAllTimers();

  const press = (button: string, closed: string, opened: string) => {
    find(button).focus();
    find(closed).setAttribute('inert', '');
    find(opened).removeAttribute('inert');
    goOnBeside();
  };
  press('close', 'chat', 'bar');
  jest.advanceTimersByTime(200);
  press('open', 'bar', 'chat');
  jest.runAllTimers();
  jest.useRealTimers();
  expect(document.activeElement).toBe(document.querySelector('textarea'));
});
