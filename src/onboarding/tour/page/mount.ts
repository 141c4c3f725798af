import { drawTour } from './cards';
import { OPENING_MS, TourController } from './controller';
import { blend, clamp } from './curves';
import { draw, fill, labelled } from './draw';
import { listen } from './input';
import { fitLabels, type Layout, layOut } from './layout';
import { AmbientLoops } from './motion/ambient';
import { BakedOpening } from './motion/baked-opening';
import { FeatureIcons } from './motion/feature-icons';
import { FrameClock } from './motion/frame-clock';
import { HandOver } from './motion/hand-over';
import { MovingParts } from './motion/moving-parts';
import { momentOf, posesOf } from './motion/poses';
import { isRightToLeft, languageOf, textsOf } from './texts/tour-texts';
import styles from './tour.css';
import type { TourBoot } from '../tour-protocol';

interface TourOptions extends Partial<TourBoot> {
  pageTurnClock?: 'steady' | 'display';
  onSettled?: (card: number, seen: number[]) => void;
  onComplete?: () => void;
}

/** Shows the tour inside the element, and gives what can be done to it. */
export function mountWelcomeTour(container: HTMLElement, options: TourOptions = {}) {
  if (!container.ownerDocument.defaultView) {
    throw new Error('mountWelcomeTour needs a document attached to a window');
  }
  let { theme = 'light', locale = 'en', finalAction = 'signIn', insets = { top: 0, bottom: 0 } } = options;
  const stillness = matchMedia('(prefers-reduced-motion: reduce)');
  const isStill = () => stillness.matches;

  const scope = container.shadowRoot ?? container.attachShadow({ mode: 'open' });
  const sheet = document.createElement('style');
  sheet.textContent = styles;
  const region = draw('div.tour');
  region.tabIndex = 0;
  region.setAttribute('aria-roledescription', 'carousel');
  fill(scope, sheet, region);

  const clock = new FrameClock(options.pageTurnClock ?? 'display');
  const opening = new BakedOpening();
  let layout: Layout;
  let shown: ReturnType<typeof drawTour>;
  let parts: MovingParts[];
  let loops: AmbientLoops;
  let handOver: HandOver;

  const tour: TourController = new TourController({
    width: () => layout.width,
    isStill,
    request: (callback, turnStart) => clock.request(callback, turnStart),
    cancel: (request) => clock.cancel(request),
    paint,
    sync,
    settled() {
      options.onSettled?.(tour.card, seen());
      icons.resume();
    },
  });
  const icons = new FeatureIcons({
    card: () => tour.card,
    isDark: () => theme === 'dark',
    // While cards move, the time belongs to them.
    isStill: () => isStill() || !tour.resting,
    scale: () => layout.scale,
  });
  const seen = () => [...tour.seen].sort();

  function paint() {
    if (tour.entering && tour.enterStart) {
      // Once it plays, the browser draws the rest of it.
      if (opening.active || opening.play(parts[0], OPENING_MS, tour.enterStart)) return;
    }
    opening.cancel();
    const { position, entrance } = tour;
    handOver.paint(position, entrance === 1 && !isStill());
    shown.cards.forEach((card, index) => {
      const moment = momentOf(index, position, entrance, isStill());
      const isVisible = Math.abs(moment.offset) < 1;
      card.style.visibility = isVisible ? 'visible' : 'hidden';
      if (isVisible) parts[index].paint(posesOf(index, moment), (part) => handOver.standsFor(part));
      loops.update(card, index, tour.resting && Math.abs(moment.offset) < 0.000001);
    });
    const nearness = clamp(position - 2);
    for (const layer of handOver.layers) {
      layer.style.transform = `scale(calc(var(--art-scale) * ${blend(1, layout.lastArt, nearness)}))`;
    }
    shown.bars.forEach((bar, index) => {
      (bar.firstChild as HTMLElement).style.transform = `scaleX(${clamp(position - index + 1)})`;
    });
  }

  function sync() {
    const { controls } = textsOf(languageOf(locale));
    shown.cards.forEach((card, index) => card.setAttribute('aria-hidden', String(index !== tour.card)));
    const { button } = shown;
    // Not by "disabled": that would take the focus from whoever has just pressed it.
    button.setAttribute('aria-disabled', String(!tour.canAdvance));
    button.classList.toggle('final', tour.complete);
    button.setAttribute('aria-label', tour.complete ? controls[finalAction] : controls.next);
  }

  function place() {
    const { clientWidth: width, clientHeight: height } = container;
    layout = layOut(region, { width, height }, insets);
    fitLabels(region);
    handOver.measure();
    icons.redraw();
    paint();
  }

  /** Builds everything in the language of the moment. */
  function render() {
    const language = languageOf(locale);
    const texts = textsOf(language);
    opening.cancel();
    loops?.destroy();
    labelled(region, texts.controls.region, 'region');
    region.lang = language;
    region.classList.toggle('to-left', isRightToLeft(language));
    region.classList.toggle('wide-letters', language === 'zh' || language === 'ja');
    shown = drawTour(texts);
    shown.button.addEventListener('click', () => tour.next() && options.onComplete?.());
    parts = shown.cards.map((card) => new MovingParts(card));
    loops = new AmbientLoops(isStill);
    handOver = new HandOver(shown.cards);
    fill(region, ...shown.parts, ...handOver.layers);
    place();
    icons.mountAll(region);
    sync();
  }

  function look() {
    region.classList.toggle('dark', theme === 'dark');
  }

  const ended = new AbortController();
  const { signal } = ended;
  const refresh = () => {
    paint();
    icons.redraw();
    icons.resume();
  };
  look();
  render();
  const unlisten = listen(region, tour, () => layout.scale);
  stillness.addEventListener?.('change', refresh, { signal });
  document.addEventListener('visibilitychange', refresh, { signal });
  const sizes = 'ResizeObserver' in window ? new ResizeObserver(place) : undefined;
  sizes?.observe(container);
  void document.fonts?.ready.then(() => !signal.aborted && place());
  tour.start(options.card ?? 0, options.seen ?? []);

  return {
    getState: () => ({
      card: tour.card,
      position: tour.position,
      entrance: tour.entrance,
      seen: seen(),
      animating: tour.animating,
      interacting: tour.interacting,
      complete: tour.complete,
      variant: layout.variant,
    }),
    goTo: (card: number) => void (!tour.animating && !tour.interacting && tour.goTo(card)),
    next: () => void (tour.next() && options.onComplete?.()),
    replay() {
      render();
      tour.start(0, []);
    },
    setTheme(value: TourBoot['theme']) {
      theme = value;
      look();
      handOver.measure();
      refresh();
    },
    setLocale(value: string) {
      locale = value;
      render();
    },
    setInsets(value: TourBoot['insets']) {
      insets = value;
      place();
    },
    setFinalAction(value: TourBoot['finalAction']) {
      finalAction = value;
      sync();
    },
    /** Stands still at a point of the motion, for pictures of it. */
    scrub(card: number, progress: number, mode: 'entry' | 'slide') {
      if (mode === 'entry') tour.standStill(card, progress);
      else tour.standStill(card + progress);
    },
    destroy() {
      ended.abort();
      unlisten();
      sizes?.disconnect();
      tour.destroy();
      clock.destroy();
      loops.destroy();
      icons.destroy();
      fill(scope);
    },
  };
}
