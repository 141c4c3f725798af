import { z } from 'zod';

import type { IRouteRecord } from './route';

const namesIn = (path: string) => Array.from(path.matchAll(/{(\w+)}/g), ([, name]) => name);

/** A parameter for each placeholder in the path, also for those that the route record does not describe. */
export function pathParameters({ path, request }: IRouteRecord) {
  const names = namesIn(path);
  return z.object(Object.fromEntries(names.map((name) => [name, request?.params?.shape[name] ?? z.string()])));
}

/** Replaces the names of placeholders, because an API document may not have two paths that differ only in these. */
export const shapeOf = (path: string) => path.replace(/{\w+}/g, '{}');

export const byShape = <Operations>(paths: Record<string, Operations> = {}) =>
  new Map(Object.entries(paths).map(([path, operations]) => [shapeOf(path), operations]));

/** Puts the operations of such paths together. The placeholders have their names from the first path. */
export function unitePaths(paths: Record<string, Record<string, any>>) {
  const first = new Map<string, string>();
  for (const [path, operations] of Object.entries(paths)) {
    const known = first.get(shapeOf(path)) ?? path;
    first.set(shapeOf(path), known);
    if (known === path) continue;
    const names = namesIn(path);
    for (const parameter of Object.values(operations).flatMap(({ parameters }) => parameters)) {
      if (parameter.in === 'path') parameter.name = namesIn(known)[names.indexOf(parameter.name)];
    }
    Object.assign(paths[known], operations);
    delete paths[path];
  }
}
