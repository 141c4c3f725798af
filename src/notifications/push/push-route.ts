import { readPayload } from './push-payload';

type PushRoute =
  { kind: 'chat'; baseId: string; chatId: string } | { kind: 'routine'; baseId: string; routineId: string };

/** Where a tapped notification leads, if anywhere. */
export function routeFor(data: unknown): PushRoute | undefined {
  const { type, baseId, chatId, routineId } = readPayload(data);
  if (type === 'chat' && baseId && chatId) return { kind: 'chat', baseId, chatId };
  if (type === 'routine' && baseId && routineId) return { kind: 'routine', baseId, routineId };
  return undefined;
}

export function pathFor(route: PushRoute) {
  const id = route.kind === 'chat' ? route.chatId : route.routineId;
  // An id must not bring parameters along: the chat screen takes a message from them.
  return `/${route.kind}/${encodeURIComponent(route.baseId)}/${encodeURIComponent(id)}` as const;
}
