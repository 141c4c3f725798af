import { pressByKeys } from './keyboard/press-by-keys.web';
import { isReadableLink } from './links';

// Checked here, because the router reads the address as soon as it is loaded.
if (!isReadableLink(location.href)) history.replaceState(null, '', '/');

document.addEventListener('keydown', pressByKeys, true);

// A browser turns the end of a touch into a click on whatever lies under the finger by then, such as the menu that a long
// press has opened. So a click counts only in the window (the client, a sheet or a dialog) where the touch began.
const windowOf = ({ target }: Event) => [...document.body.children].find((child) => child.contains(target as Node));

let pressed: Element | undefined;
document.addEventListener('pointerdown', (event) => (pressed = windowOf(event)), true);
document.addEventListener(
  'click',
  (event) => {
    // A click by a key or a screen reader has no press before it, and counts always.
    if (event.detail > 0 && windowOf(event) !== pressed) event.stopPropagation();
  },
  true,
);

// A modal closes when the escape key comes up. If the key has closed a dialog above the modal, or has taken back a word of an
// input method, the modal must stay.
let isEscapeTaken = false;
document.addEventListener(
  'keydown',
  ({ isComposing, target }) => (isEscapeTaken = isComposing || (target as Element).closest('dialog') !== null),
  true,
);
document.addEventListener(
  'keyup',
  (event) => {
    if (event.key === 'Escape' && isEscapeTaken) event.stopPropagation();
  },
  true,
);
