import { readdirSync } from 'node:fs';

import type { IAnswer } from './router';

/** Every answer that a file in the folders here exports in a list, so that a new one is listed nowhere else. */
export const answers: IAnswer[] = readdirSync(__dirname, { recursive: true })
  .map((file) => String(file).replaceAll('\\', '/'))
  .filter((file) => /\/[\w-]+\.ts$/.test(file))
  .flatMap((file) => Object.entries<IAnswer[]>(require(`./${file}`)))
  .flatMap(([name, exported]) => (name.endsWith('Answers') ? exported : []));
