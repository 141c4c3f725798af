/** A message that a page of the hosted application sends to the client. */
export type BridgeMessage =
  | { type: 'openChat'; baseId: string; tableId?: string; chatId?: string }
  | { type: 'navigate'; url: string }
  | { type: 'setTitle'; title: string }
  | { type: 'sessionExpired' }
  | {
      type: 'route';
      phase: 'start' | 'complete' | 'error';
      url: string;
      asked?: string;
      error?: string;
      cancelled?: true;
    }
  | { type: 'paint'; url: string }
  | { type: 'scrollEnd' }
  | { type: 'perf'; timing: PageTiming };

const TIMES = ['redirectCount', 'ttfb', 'responseEnd', 'domInteractive', 'load', 'transferSize', 'resources'] as const;

/** How a document was loaded: its address, and times in milliseconds, numbers of requests and sizes in bytes. */
export type PageTiming = { url: string } & Record<(typeof TIMES)[number], number>;

type Posted = Record<string, unknown>;

const isText = (value: unknown): value is string => typeof value === 'string';

/** Takes only those members that are texts. */
const texts = <Name extends string>(posted: Posted, ...names: Name[]) =>
  Object.fromEntries(names.flatMap((name) => (isText(posted[name]) ? [[name, posted[name]]] : []))) as {
    [Key in Name]?: string;
  };

const phases = ['start', 'complete', 'error'] as const;

function readTiming(timing: Posted | null | undefined): PageTiming | undefined {
  if (!isText(timing?.url)) return undefined;
  const times = TIMES.map((name) => [name, Number(timing[name]) || 0]);
  return { url: timing.url, ...(Object.fromEntries(times) as Record<(typeof TIMES)[number], number>) };
}

/** Reads each type of message. A message that lacks something necessary gives undefined. */
const readers: Record<BridgeMessage['type'], (posted: Posted) => BridgeMessage | undefined> = {
  openChat: (posted) =>
    isText(posted.baseId)
      ? { type: 'openChat', baseId: posted.baseId, ...texts(posted, 'tableId', 'chatId') }
      : undefined,
  navigate: ({ url }) => (isText(url) ? { type: 'navigate', url } : undefined),
  setTitle: ({ title }) => (isText(title) ? { type: 'setTitle', title } : undefined),
  sessionExpired: () => ({ type: 'sessionExpired' }),
  route(posted) {
    const { url, cancelled } = posted;
    const phase = phases.find((one) => one === posted.phase);
    if (!phase || !isText(url)) return undefined;
    return { type: 'route', phase, url, ...texts(posted, 'asked', 'error'), ...(cancelled ? { cancelled: true } : {}) };
  },
  paint: ({ url }) => (isText(url) ? { type: 'paint', url } : undefined),
  scrollEnd: () => ({ type: 'scrollEnd' }),
  perf(posted) {
    const timing = readTiming(posted.timing as Posted);
    return timing && { type: 'perf', timing };
  },
};

/** Reads a message of the page. Any page may send anything, so everything else gives undefined. */
export function parseBridgeMessage(text: string): BridgeMessage | undefined {
  let posted: Posted | null;
  try {
    posted = JSON.parse(text);
  } catch {
    return undefined;
  }
  const type = posted?.type;
  return isText(type) && Object.hasOwn(readers, type) ? readers[type as BridgeMessage['type']](posted!) : undefined;
}
