const MAX_SCALE = 5;
/** Past a limit, the picture follows the finger only by this part of the way. */
const RESISTANCE = 0.3;

export interface Size {
  width: number;
  height: number;
}

/** How large a picture is drawn, and how far its centre stands from the middle of the frame. */
export interface ZoomPlace {
  scale: number;
  x: number;
  y: number;
}

interface Point {
  x: number;
  y: number;
}

const clamp = (value: number, limit: number) => {
  'worklet';
  return Math.max(-limit, Math.min(limit, value));
};

/** How large the picture is drawn, compared with its own size, when all of it just fits into the frame. */
export const fitOf = (frame: Size, picture: Size) => {
  'worklet';
  return Math.min(frame.width / picture.width, frame.height / picture.height);
};

/** How far the picture may move each way before its edge comes into the frame. */
export function reachOf(scale: number, frame: Size, picture: Size): Point {
  'worklet';
  const fit = fitOf(frame, picture);
  const reach = (full: number, room: number) => Math.max(0, (full * fit * scale - room) / 2);
  return { x: reach(picture.width, frame.width), y: reach(picture.height, frame.height) };
}

/** Draws the picture at another scale, with the point under the fingers kept in its place. */
export function zoomTo(place: ZoomPlace, scale: number, at: Point): ZoomPlace {
  'worklet';
  const growth = scale / place.scale;
  return { scale, x: at.x - (at.x - place.x) * growth, y: at.y - (at.y - place.y) * growth };
}

export function pinchBy(place: ZoomPlace, factor: number, at: Point): ZoomPlace {
  'worklet';
  const isPast = place.scale < 1 || place.scale > MAX_SCALE;
  return zoomTo(place, place.scale * (isPast ? factor ** RESISTANCE : factor), at);
}

export function moveBy(place: ZoomPlace, change: Point, reach: Point): ZoomPlace {
  'worklet';
  const move = (value: number, by: number, limit: number) => value + (Math.abs(value) > limit ? by * RESISTANCE : by);
  return { ...place, x: move(place.x, change.x, reach.x), y: move(place.y, change.y, reach.y) };
}

/** Where the picture comes to rest once the fingers are gone. */
export function restOf(place: ZoomPlace, at: Point, frame: Size, picture: Size): ZoomPlace {
  'worklet';
  const { scale, x, y } = zoomTo(place, Math.max(1, Math.min(MAX_SCALE, place.scale)), at);
  const reach = reachOf(scale, frame, picture);
  return { scale, x: clamp(x, reach.x), y: clamp(y, reach.y) };
}
