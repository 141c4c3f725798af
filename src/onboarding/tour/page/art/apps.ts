import { draw, drawing, each, labelled } from '../draw';
import { glyph } from './glyphs';
import { portrait } from './pictures';
import type { TourTexts } from '../texts/tour-texts';

/** A dash stands where a real business has its number. */
const NONE = '—';

const REVENUE_X = [1, 10, 18, 26, 35, 45, 56];
const REVENUE = [
  [22, 17, 19, 9, 13, 4, 2],
  [22, 12, 17, 14, 8, 11, 2],
  [22, 19, 11, 16, 10, 5, 2],
].map((heights) => heights.map((y, k) => `${REVENUE_X[k]},${y}`).join(' '));

const ORDERS = [7, 13, 10, 19, 16, 23];

/** The two curves of the trend: a start, then three points for each bend. */
const CURVES = [
  [2, 78, 30, 74, 40, 44, 66, 50, 96, 57, 104, 24, 134, 30, 166, 36, 184, 12, 224, 8],
  [2, 86, 34, 84, 52, 66, 78, 68, 108, 70, 120, 50, 148, 52, 178, 54, 196, 38, 224, 34],
];

/** The curve, thrown about between its ends. */
function wobble(points: number[], phase: number, reach: number) {
  return points.map((value, index) => {
    const x = points[index - 1];
    if (index % 2 === 0 || x <= 2 || x >= 224) return value;
    const y = value + Math.sin((x / 226) * Math.PI) * Math.sin(0.047 * x + phase) * reach;
    return Math.min(90, Math.max(3, Number(y.toFixed(1))));
  });
}

function toPath([x, y, ...bends]: number[], isArea = false) {
  return `M${x} ${y}C${bends.join(' ')}${isArea ? 'L224 92L2 92Z' : ''}`;
}

const MOTION = 'repeatCount="indefinite" calcMode="spline" keyTimes="0;.333;.667;1"';
const EASE = `keySplines="${Array(3).fill('.42 0 .58 1').join(';')}"`;

/** Runs through the shapes and back to the first, for ever. */
const shapes = (attribute: string, [own, ...others]: string[], seconds: number) =>
  `<animate attributeName="${attribute}" values="${[own, ...others, own].join(';')}" dur="${seconds}s" ${MOTION} ${EASE}/>`;

function curve(k: 0 | 1, isArea = false) {
  const phase = 1.3 * k;
  const variants = [CURVES[k], wobble(CURVES[k], phase, 12), wobble(CURVES[k], phase + 2.4, 14)];
  const paths = variants.map((points) => toPath(points, isArea));
  const kind = isArea ? 'class="area"' : `class="curve" data-part="curve-${k}" stroke-dasharray="280"`;
  return `<path d="${paths[0]}" ${kind}>${shapes('d', paths, k ? 6.8 : 6.1)}</path>`;
}

const revenueChart = () =>
  drawing('0 0 58 24', `<polyline points="${REVENUE[0]}">${shapes('points', REVENUE, 5.4)}</polyline>`, 'revenue');

function orderBars() {
  const bars = ORDERS.map((height) => {
    const bar = draw('i');
    bar.style.height = `${height}px`;
    return bar;
  });
  return draw('div.orders', ...bars);
}

const dashboard = ({ apps }: TourTexts['art']) =>
  draw(
    'div.panel.glass.window.dashboard#panel',
    draw('header', glyph('chart'), draw('b.fits', apps.dashboard), draw('span.filter', apps.thisMonth, glyph('down'))),
    draw(
      'div.metrics',
      draw('div', draw('small', apps.revenue), draw('b', NONE), revenueChart()),
      draw('div', draw('small', apps.orders), draw('b', NONE), orderBars()),
      draw('div', draw('small', apps.customers), draw('b', NONE), draw('i.donut.customers')),
    ),
    draw(
      'div.charts',
      draw(
        'div.trend',
        draw('small', apps.performance),
        draw('span.legend', draw('i'), apps.legendRevenue, draw('i'), apps.customers),
        labelled(drawing('0 0 226 94', curve(0, true) + curve(1) + curve(0), 'curves'), apps.trendAlt),
      ),
      draw(
        'div.channels',
        draw('small', apps.channels),
        draw('i.donut.shares'),
        draw('span.legend', ...each(3, () => draw('i'))),
      ),
    ),
  );

const workflow = ({ apps }: TourTexts['art']) =>
  draw(
    'div.glass.window.workflow#workflow',
    draw('header', glyph('spark'), draw('b.fits', apps.workflow), draw('span.badge', apps.live)),
    draw(
      'div.nodes.fits',
      draw('span', glyph('clock'), apps.schedule),
      draw('i'),
      draw('span', glyph('spark'), apps.aiTask),
      draw('i'),
      draw('span', glyph('envelope'), apps.notify),
    ),
  );

const quote = ({ apps }: TourTexts['art']) =>
  draw(
    'div.glass.window.quote#quote',
    draw('header', glyph('calculator'), draw('b.fits', apps.quote)),
    draw(
      'div.fields.fits',
      draw('span', apps.quantity, draw('b', NONE)),
      '×',
      draw('span', apps.unitPrice, draw('b', NONE)),
    ),
    draw('div.sum', draw('span.pill', apps.calculate, glyph('arrow')), draw('span', apps.total), draw('b', NONE)),
  );

function project({ apps, portraitAlt }: TourTexts['art']) {
  const tasks = [
    [apps.scope, apps.inProgress],
    [apps.review, apps.pending],
  ];
  return draw(
    'div.glass.window.project#project',
    draw('header', glyph('board'), draw('b.fits', apps.project), draw('span.add', glyph('plus'))),
    draw('div.tabs.fits', ...[apps.tasks, apps.timeline, apps.files].map((tab) => draw('span', tab))),
    ...tasks.map(([task, state], k) =>
      draw(`div.task#task-${k}`, portrait(k ? 2 : 1, portraitAlt), draw('span', task), draw('small', state)),
    ),
  );
}

/** The last card: four apps of a business. */
export const drawApps = ({ art }: TourTexts) => [
  draw('div.glow#glow'),
  workflow(art),
  dashboard(art),
  project(art),
  quote(art),
];
