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
