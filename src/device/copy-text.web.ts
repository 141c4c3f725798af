/** Copies by the command of old, which takes what is selected. A field would have to be focused, and no sheet allows that. */
function copySelected(text: string) {
  const element = document.createElement('span');
  element.textContent = text;
  element.style.userSelect = 'text';
  element.addEventListener('copy', (event) => {
    event.clipboardData!.setData('text/plain', text);
    event.preventDefault();
  });
  document.body.append(element);
  getSelection()!.selectAllChildren(element);
  const isCopied = document.execCommand('copy');
  element.remove();
  if (!isCopied) throw new Error('The browser does not copy');
}

export async function copyText(text: string) {
  try {
    await navigator.clipboard.writeText(text);
  } catch {
    // A page that came over plain HTTP has no clipboard.
    copySelected(text);
  }
}
