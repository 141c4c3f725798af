import type { IAlertButton } from './alert';

function addText(parent: HTMLElement, tag: string, text: string, style: string): HTMLElement {
  const element = document.createElement(tag);
  element.textContent = text;
  element.style.cssText = style;
  return parent.appendChild(element);
}

/** React Native's alert shows nothing in a browser. */
export function showAlert(title: string, message?: string, buttons: IAlertButton[] = [{ text: 'OK' }]) {
  const dialog = document.createElement('dialog');
  dialog.setAttribute('aria-label', title);
  dialog.style.cssText =
    'color-scheme:light dark;font:16px/1.5 system-ui;max-width:20rem;border:0;border-radius:20px;padding:24px';
  addText(dialog, 'h2', title, 'font-size:18px;margin:0 0 8px');
  if (message) addText(dialog, 'p', message, 'margin:0 0 16px;white-space:pre-line;overflow-wrap:anywhere');

  const row = dialog.appendChild(document.createElement('div'));
  row.style.cssText = 'display:flex;justify-content:end;gap:8px';
  for (const { text, onPress } of buttons) {
    const button = addText(row, 'button', text, 'font:inherit;min-height:44px;padding:0 16px');
    button.onclick = () => {
      dialog.remove();
      onPress?.();
    };
  }
  // The system's dialog goes away on "back" and tells nobody.
  dialog.onclose = () => dialog.remove();
  document.body.appendChild(dialog).showModal();
}
