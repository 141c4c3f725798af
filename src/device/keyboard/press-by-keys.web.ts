/** Controls that can have the focus. A browser presses only buttons and fields by keys, and none of these. */
const CONTROLS = ['tab', 'radio', 'menuitem', 'checkbox', 'switch', 'link']
  .map((role) => `[role="${role}"][tabindex="0"]`)
  // In a long group the Tab key stops at one of them.
  .concat('[role="radio"][tabindex="-1"]:not([aria-disabled="true"])')
  .join();
const GROUPS = '[role="tablist"], [role="radiogroup"], [role="menu"]';

const STEPS: Partial<Record<string, number>> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

/** The control of the same group that an arrow key leads to. After the last control comes the first. */
function findNext(control: HTMLElement, step: number) {
  const controls = [...(control.closest(GROUPS)?.querySelectorAll<HTMLElement>(CONTROLS) ?? [])];
  return controls.at((controls.indexOf(control) + step) % controls.length);
}

/** Does for a key what a browser does by itself only for buttons and fields. */
export function pressByKeys(event: KeyboardEvent) {
  const { target, key, repeat } = event;
  const hasModifier = event.altKey || event.ctrlKey || event.metaKey || event.shiftKey;
  if (!(target instanceof HTMLElement) || !target.matches(CONTROLS) || hasModifier) return;
  const isPress = key === 'Enter' || (key === ' ' && !target.matches('[role="link"]'));
  const next = STEPS[key] && findNext(target, STEPS[key]);
  if (!isPress && !next) return;
  // Otherwise the library would press some of the controls a second time, and a blank or an arrow would scroll the page.
  event.preventDefault();
  event.stopPropagation();
  if (next) next.focus();
  else if (!repeat) target.click();
}
