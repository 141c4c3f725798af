/*
 * Builds the whole tour as detached elements from the texts of one language. drawTour makes a card
 * for each scene, and drawCard joins the artwork of the same index with the title, the feature and
 * the handoff. Part names repeat from card to card, so a part has to be looked up within its card.
 */
import { drawApps } from './art/apps';
import { drawContext } from './art/context';
import { glyph } from './art/glyphs';
import { portrait, wordmarkPictures } from './art/pictures';
import { drawProgress } from './art/progress';
import { drawWatch } from './art/watch';
import { draw, each, labelled } from './draw';
import type { SceneTexts, TourTexts } from './texts/tour-texts';

/**
 * The order is that of the scenes and of the ambient loops. A scene without an entry here would
 * make drawCard throw.
 */
const ARTWORKS = [drawContext, drawWatch, drawProgress, drawApps];

function drawCard(texts: TourTexts, scene: SceneTexts, index: number): HTMLElement {
  const people = draw('span.people', ...([0, 1, 2] as const).map((person) => portrait(person)));
  const artwork = ARTWORKS[index](texts);
  // Counts the parts up to and including the panel. In the context artwork the panel is at index
  // 6, so seven parts go behind and only tool-2 in front. Without a panel this is 0, and all parts
  // go in front.
  const front = artwork.findIndex((part) => part.classList.contains('panel')) + 1;
  // In two halves: when the card goes, its panel passes between them on the way to that of the next one.
  const art = draw(
    'div',
    draw('div.stage', draw('div.ground#ground'), ...artwork.slice(0, front)),
    draw(
      'div.stage.front',
      ...artwork.slice(front),
      draw('div.handoff.glass#handoff', people, draw('span', scene.handoff)),
    ),
  );
  const card = draw(
    'section.card',
    draw('div.atmosphere#atmosphere'),
    draw('div.orbit#orbit'),
    draw('h1#title', ...scene.title.map((line, k) => draw(`span#title-${k}`, line))),
    labelled(art, scene.alt),
    draw(
      'div.feature#feature',
      document.createElement('canvas'),
      draw('div', draw('h2', scene.feature), draw('p', scene.body)),
    ),
  );
  card.dataset.card = String(index);
  // The role is a group, not a picture, so that the title and texts inside can still be read out.
  return labelled(card, scene.name, 'group');
}

/** Everything that the tour shows, in one language. */
export function drawTour(texts: TourTexts) {
  const cards = texts.scenes.map((scene, index) => drawCard(texts, scene, index));
  const bars = each(cards.length, () => draw('i', draw('b'))) as HTMLElement[];
  const button = draw('button.next', glyph('arrow')) as HTMLButtonElement;
  button.type = 'button';
  const footer = draw('footer.controls', labelled(draw('div.progress', ...bars), texts.controls.progress), button);
  // The cards, bars and button in the result are the same nodes as those within the parts, not
  // copies.
  return { cards, bars, button, parts: [draw('div.brand', ...wordmarkPictures()), ...cards, footer] };
}
