import { z } from 'zod';

import type { IRouteRecord } from './route';

const namesIn = (path: string) => Array.from(path.matchAll(/{(\w+)}/g), ([, name]) => name);

/** One for each placeholder of the path, whatever the record says of them. */
export function pathParameters({ path, request }: IRouteRecord) {
  const names = namesIn(path);
  return z.object(Object.fromEntries(names.map((name) => [name, request?.params?.shape[name] ?? z.string()])));
}

/** Paths that differ only in what they call their ids are one path to a document. */
export const shapeOf = (path: string) => path.replace(/{\w+}/g, '{}');

export const byShape = <Operations>(paths: Record<string, Operations> = {}) =>
  new Map(Object.entries(paths).map(([path, operations]) => [shapeOf(path), operations]));

/** The first path of a shape gives the names. */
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
