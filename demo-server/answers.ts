import { readdirSync } from 'node:fs';

import type { RouteAnswer } from './router';

/** Every answer that a file in the folders here exports in a list, so that a new one is listed nowhere else. */
export const answers: RouteAnswer[] = readdirSync(__dirname, { recursive: true })
  .map((file) => String(file).replaceAll('\\', '/'))
  .filter((file) => /\/[\w-]+\.ts$/.test(file))
  .flatMap((file) => Object.entries<RouteAnswer[]>(require(`./${file}`)))
  .flatMap(([name, exported]) => (name.endsWith('Answers') ? exported : []));
