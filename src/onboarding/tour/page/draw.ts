const SVG = 'http://www.w3.org/2000/svg';

type Inside = Node | string;

/**
 * An element: `draw('div.tile.glass#logo', …)` is a division with two classes, which the motion finds as the part "logo".
 * Texts are put in as texts, never as markup.
 */
export function draw(kind: string, ...inside: Inside[]): HTMLElement {
  const [, tag, classes, part] = /^(\w+)([^#]*)#?(.*)$/.exec(kind)!;
  const element = document.createElement(tag);
  if (classes) element.className = classes.split('.').join(' ').trim();
  if (part) element.dataset.part = part;
  element.append(...inside);
  return element;
}

/** Puts these in the place of all that is in there. */
export function fill(parent: Element | ShadowRoot, ...inside: Inside[]) {
  parent.textContent = '';
  parent.append(...inside);
}

/** A vector drawing of the page's own. */
export function drawing(box: string, markup: string, kind = ''): SVGSVGElement {
  const svg = document.createElementNS(SVG, 'svg');
  svg.setAttribute('viewBox', box);
  svg.setAttribute('class', kind);
  svg.setAttribute('aria-hidden', 'true');
  svg.innerHTML = markup;
  return svg;
}

/** With the role of a picture: a screen reader reads the label, and nothing that is inside. */
export function labelled<T extends Element>(element: T, label: string, role = 'img'): T {
  element.setAttribute('role', role);
  element.setAttribute('aria-label', label);
  return element;
}

export const each = (count: number, one: (index: number) => Node) => Array.from({ length: count }, (_, k) => one(k));
