/**
 * Copies with the old "copy" command, which copies what is selected. A selected text field would need the focus, and an open
 * sheet does not give that away.
 */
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
    // A browser gives a page no clipboard if it came over plain HTTP.
    copySelected(text);
  }
}
