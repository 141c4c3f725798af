import { blend, clamp, easeOut } from '../curves';

/** The drawings are made in a space of 100 by 100, and shown a little larger. */
const SPACE = 100;
const MAGNIFIED = 1.23;
const MIDDLE = SPACE / 2;

const REDRAW_MS = 32;
const LONGEST_STEP = 0.1;
const START_TIME = 2.4;

type Colour = readonly [number, number, number];

/** Draws one icon at a time, in seconds. */
class Pen {
  constructor(
    readonly canvas: CanvasRenderingContext2D,
    readonly colour: Colour,
  ) {}

  paint(alpha: number, by = 0) {
    const [red, green, blue] = this.colour.map((channel) => Math.min(245, Math.round(channel + by)));
    return `rgba(${red}, ${green}, ${blue}, ${clamp(alpha).toFixed(3)})`;
  }

  dot(x: number, y: number, radius: number, alpha: number, by = 0) {
    this.canvas.fillStyle = this.paint(alpha, by);
    this.canvas.beginPath();
    this.canvas.arc(x, y, Math.max(0.1, radius), 0, 2 * Math.PI);
    this.canvas.fill();
  }

  glow(x: number, y: number, radius: number, alpha: number) {
    const shade = this.canvas.createRadialGradient(x, y, 0, x, y, radius);
    shade.addColorStop(0, this.paint(alpha));
    shade.addColorStop(1, this.paint(0));
    this.canvas.fillStyle = shade;
    this.canvas.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
  }

  line(points: readonly (readonly [number, number])[], width: number, alpha: number, by = 0) {
    this.canvas.strokeStyle = this.paint(alpha, by);
    this.canvas.lineWidth = width;
    this.canvas.lineCap = this.canvas.lineJoin = 'round';
    this.canvas.beginPath();
    points.forEach(([x, y], k) => (k ? this.canvas.lineTo(x, y) : this.canvas.moveTo(x, y)));
    this.canvas.stroke();
  }
}

const around = (angle: number, radius: number) =>
  [MIDDLE + radius * Math.cos(angle), MIDDLE + radius * Math.sin(angle)] as const;

/** The same each time, yet without a pattern that one would see. */
const scatter = (k: number) => (Math.sin(k * 127.1) * 43758.5453) % 1;

/** How near an angle is to another, from 0 to 1. */
const nearness = (angle: number, other: number) => Math.max(0, Math.cos(angle - other)) ** 12;

function drawBurst(pen: Pen, time: number) {
  const pulse = 0.5 + 0.5 * Math.sin(1.8 * time);
  const sweep = (0.85 * time) % (2 * Math.PI);
  pen.glow(42, 45, 40, 0.14);
  pen.glow(59, 56, 36, 0.12);
  pen.glow(MIDDLE, MIDDLE, 15 + 4 * pulse, 0.5 + 0.3 * pulse);
  for (let k = 0; k < 12; k++) {
    const angle = (k / 12) * 2 * Math.PI;
    const near = nearness(angle, sweep);
    const reach = [32, 27, 30][k % 3] * (0.84 + 0.32 * pulse);
    pen.line([around(angle, 9), around(angle, reach)], 3, 0.5 + 0.45 * near, 7 * (k % 4) - 10);
    if (near > 0.05) pen.dot(...around(angle, 24), 2.6 * near, near, 40);
  }
  pen.dot(MIDDLE, MIDDLE, 4.5, 0.9, 20);
}

function drawRing(pen: Pen, time: number) {
  const radius = 23 + 1.2 * Math.sin(1.05 * time);
  for (let k = 0; k < 28; k++) {
    const angle = (k / 28) * 2 * Math.PI + 0.4 * time;
    pen.glow(...around(angle, radius), 9, 0.1 + 0.08 * (0.5 + 0.5 * Math.sin(angle * 2)));
  }
  for (let k = 0; k < 72; k++) {
    const angle = (k / 72) * 2 * Math.PI + 0.12 * time * (1 + 0.4 * scatter(k));
    pen.dot(...around(angle, radius + 6 * scatter(k + 90) + Math.sin(time + k)), 0.9, 0.55);
  }
  for (let k = 9; k >= 0; k--) {
    pen.dot(...around(0.92 * time - 0.1 * k, radius), 4.4 * (1 - k / 11), 1 - k / 11, 20);
  }
}

function drawStream(pen: Pen, time: number) {
  const wave = (x: number) => MIDDLE + 7 * Math.sin((x / SPACE) * 2 * Math.PI + 0.6 * time);
  const edge = (share: number) => Math.sin(share * Math.PI);
  for (let k = 0; k < 4; k++) {
    const share = (time / 6.25 + k / 4) % 1;
    // It ends where the drawing does.
    const x = 30 + 40 * share;
    pen.glow(x, wave(x), 20, 0.38 * edge(share));
  }
  for (let k = 0; k < 72; k++) {
    const share = (((k / 72 + 0.11 * time * (1 + 0.5 * Math.abs(scatter(k)))) % 1) + 1) % 1;
    const x = 10 + 80 * share;
    pen.dot(x, wave(x) + 15 * scatter(k + 40), 1, 0.75 * edge(share));
  }
  const nudge = 1.5 * Math.sin(1.6 * time);
  pen.line(
    [
      [44 + nudge, 36],
      [59 + nudge, MIDDLE],
      [44 + nudge, 64],
    ],
    5,
    0.95,
    10,
  );
}

const GLOBE = 28;
const GOLDEN = Math.PI * (3 - Math.sqrt(5));
const PLACES = [
  [-18, -52],
  [37, 44],
  [-22, 53],
  [29, -39],
  [-34, -8],
  [13, 56],
];

type Point = readonly [x: number, y: number, z: number];

const radians = (degrees: number) => (degrees * Math.PI) / 180;
const onGlobe = (latitude: number, longitude: number): Point => {
  const [up, round] = [radians(latitude), radians(longitude)];
  return [Math.cos(up) * Math.sin(round), -Math.sin(up), Math.cos(up) * Math.cos(round)];
};
const placeOf = (hop: number) => {
  const [latitude, longitude] = PLACES[((hop % PLACES.length) + PLACES.length) % PLACES.length];
  return onGlobe(latitude, longitude);
};

/** On the shortest way over the globe, lifted off it in the middle. */
function onArc(from: Point, to: Point, share: number): Point {
  const angle = Math.acos(
    clamp(
      from.reduce((sum, value, k) => sum + value * to[k], 0),
      -1,
      1,
    ),
  );
  const [one, other] = [Math.sin((1 - share) * angle), Math.sin(share * angle)].map((part) => part / Math.sin(angle));
  const lift = 1 + (10 / GLOBE) * Math.sin(share * Math.PI);
  return from.map((value, k) => (value * one + to[k] * other) * lift) as unknown as Point;
}

function drawGlobe(pen: Pen, time: number) {
  const rock = 0.35 * Math.sin(0.5 * time);
  const show = ([x, y, z]: Point) => {
    const turned = x * Math.cos(rock) + z * Math.sin(rock);
    return [MIDDLE + GLOBE * turned, MIDDLE + GLOBE * y, z * Math.cos(rock) - x * Math.sin(rock)] as const;
  };
  const speck = (point: Point, size: number, alpha: number) => {
    const [x, y, depth] = show(point);
    const near = 0.5 + 0.5 * depth;
    pen.dot(x, y, size * (0.5 + 0.7 * near), alpha * (0.15 + 0.85 * near));
  };

  pen.glow(MIDDLE, MIDDLE, 38, 0.2);
  for (let k = 0; k < 260; k++) {
    const y = 1 - (2 * k + 1) / 260;
    const width = Math.sqrt(1 - y * y);
    speck([width * Math.cos(k * GOLDEN), y, width * Math.sin(k * GOLDEN)], 0.8, 0.6);
  }
  for (const latitude of [-35, 0, 35]) for (let k = 0; k < 48; k++) speck(onGlobe(latitude, k * 7.5), 0.55, 0.5);
  for (const longitude of [-50, 0, 50]) {
    const points = Array.from({ length: 19 }, (_, k) => show(onGlobe(k * 10 - 90, longitude)));
    pen.line(
      points.map(([x, y]) => [x, y]),
      0.6,
      0.25,
    );
  }

  const hop = Math.floor(time / 4);
  const since = time % 4;
  const arc = (number: number, from: number, to: number, alpha: (share: number) => number, size: number) => {
    for (let k = 0; k <= 14; k++) {
      const share = blend(from, to, k / 14);
      const [x, y] = show(onArc(placeOf(number), placeOf(number + 1), share));
      pen.dot(x, y, size, alpha(k / 14), 20);
    }
  };
  for (const past of [1, 2]) arc(hop - past, 0, 1, () => 0.3 / past, 0.7);
  const head = easeOut(since / 3.2);
  arc(hop, Math.max(0, head - 0.35), head, (share) => share, 1.5);
  if (since > 3.2) {
    const [x, y] = show(placeOf(hop + 1));
    const spread = (since - 3.2) / 0.8;
    pen.canvas.strokeStyle = pen.paint(1 - spread, 20);
    pen.canvas.lineWidth = 1.2;
    pen.canvas.beginPath();
    pen.canvas.arc(x, y, 2 + 8 * spread, 0, 2 * Math.PI);
    pen.canvas.stroke();
  }
}

const ICONS: { drawIcon: (pen: Pen, time: number) => void; colour: Colour; byNight: number }[] = [
  { drawIcon: drawBurst, colour: [120, 155, 179], byNight: 42 },
  { drawIcon: drawRing, colour: [141, 116, 183], byNight: 48 },
  { drawIcon: drawStream, colour: [96, 136, 197], byNight: 48 },
  { drawIcon: drawGlobe, colour: [108, 143, 164], byNight: 42 },
];

export interface IconSurroundings {
  card: () => number;
  isDark: () => boolean;
  isStill: () => boolean;
  scale: () => number;
}

/** The small live drawings beside what each card says. Only that of the current card moves. */
export class FeatureIcons {
  private canvases: HTMLCanvasElement[] = [];
  private time = START_TIME;
  private last = 0;
  private frame = 0;
  private readonly sizes?: ResizeObserver;

  constructor(private readonly around: IconSurroundings) {
    if ('ResizeObserver' in window) this.sizes = new ResizeObserver(() => this.redraw());
  }

  mountAll(root: ParentNode) {
    this.sizes?.disconnect();
    this.canvases = [...root.querySelectorAll('canvas')];
    for (const canvas of this.canvases) this.sizes?.observe(canvas);
    this.redraw();
    this.resume();
  }

  redraw() {
    this.canvases.forEach((_, card) => this.draw(card));
  }

  /** Goes on moving, if there is anybody to see it. */
  resume() {
    if (!this.frame && !document.hidden && !this.around.isStill()) {
      this.frame = requestAnimationFrame(() => this.step());
    }
  }

  private step() {
    this.frame = 0;
    const now = performance.now();
    if (now - this.last >= REDRAW_MS) {
      this.time += Math.min(LONGEST_STEP, (now - this.last) / 1000);
      this.last = now;
      this.draw(this.around.card());
    }
    this.resume();
  }

  private draw(card: number) {
    const canvas = this.canvases[card];
    const context = canvas?.getContext('2d');
    if (!context || !canvas.clientWidth) return;
    const density = Math.min(devicePixelRatio, 2) * clamp(this.around.scale(), 1, 2);
    const size = Math.round(canvas.clientWidth * density);
    if (canvas.width !== size) canvas.width = canvas.height = size;
    const scale = (size / SPACE) * MAGNIFIED;
    const edge = (size - SPACE * scale) / 2;
    context.setTransform(scale, 0, 0, scale, edge, edge);
    context.clearRect(0, 0, SPACE, SPACE);
    const { drawIcon, colour, byNight } = ICONS[card];
    const lift = this.around.isDark() ? byNight : 0;
    const [red, green, blue] = colour.map((channel) => Math.min(245, channel + lift));
    drawIcon(new Pen(context, [red, green, blue]), this.time);
  }

  destroy() {
    cancelAnimationFrame(this.frame);
    this.sizes?.disconnect();
  }
}
