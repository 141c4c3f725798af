import './keyboard/press-by-keys.web';
import { isReadableLink } from './links';

// The router reads the address as soon as it is loaded.
if (!isReadableLink(location.href)) history.replaceState(null, '', '/');

// A browser makes a click of the end of every touch, and it falls on what lies there by then: on the menu that a long press
// has opened. A click counts only in the window in which the press began.
const windowOf = ({ target }: Event) => [...document.body.children].find((child) => child.contains(target as Node));

let pressed: Element | undefined;
document.addEventListener('pointerdown', (event) => (pressed = windowOf(event)), true);
document.addEventListener(
  'click',
  (event) => {
    // Keys and screen readers click without a press.
    if (event.detail > 0 && windowOf(event) !== pressed) event.stopPropagation();
  },
  true,
);

// A modal closes when the escape key is let go of, also one that was not meant: the key has closed a dialog above it, or has
// taken back a word of an input method.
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
