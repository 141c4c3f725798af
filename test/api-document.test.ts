import { createConfig, lintFromString } from '@redocly/openapi-core';
import { execFileSync, spawnSync } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';

import { getOpenApiDocumentation } from '@/api/open-api-document';

import { createApp } from '../demo-server/app';
import { takeProblems } from '../demo-server/problems';
import { DEMO_LOGIN } from '../demo-server/users';
import { bases } from '../demo-server/workspace';
import '../src/api';
import '../src/api/root';

// Making the whole document and compiling a client from it takes long.
jest.setTimeout(180_000);

/** A client as an outside developer would write it, who has only the API document. */
const OUTSIDE_CLIENT = `
import createClient from 'openapi-fetch';

import type { paths } from './api';

export async function readFieldNames(baseId: string, fetch: (request: Request) => Promise<Response>) {
  const client = createClient<paths>({ baseUrl: 'http://demo.example/api', fetch });
  const { response } = await client.POST('/auth/signin', { body: ${JSON.stringify(DEMO_LOGIN)} });
  const headers = { Cookie: String(response.headers.get('Set-Cookie')).split(';')[0] };
  const { data: tables = [] } = await client.GET('/base/{baseId}/table', { params: { path: { baseId } }, headers });
  const path = { tableId: tables[0].id };
  const query = { 'projection[]': ['fld1'] };
  const { data: fields = [] } = await client.GET('/table/{tableId}/field', { params: { path, query }, headers });
  return fields.map(({ name }) => name);
}
`;

/** Rules for the paths and types in the document, beyond its general form. */
const RULES = {
  'path-parameters-defined': 'error',
  'no-identical-paths': 'error',
  'path-declaration-must-exist': 'error',
  'operation-parameters-unique': 'error',
  'no-enum-type-mismatch': 'error',
  'no-schema-type-mismatch': 'error',
} as const;

const FOLDER = 'dist/api-client';

/** Gives the errors that the compiler reports, or an empty text. */
function compile(file: string) {
  const options = ['--ignoreConfig', '--strict', '--module', 'nodenext', '--target', 'es2022', '--types', ''];
  return spawnSync(process.execPath, ['node_modules/typescript-7/bin/tsc', ...options, file], { encoding: 'utf8' })
    .stdout;
}

test('the API document is valid, and a client made from it talks to the server', async () => {
  const document = JSON.stringify(await getOpenApiDocumentation({ origin: 'http://demo.example', snippet: true }));
  const problems = await lintFromString({
    source: document,
    config: await createConfig({ extends: ['spec'], rules: RULES }),
  });
  expect(problems.map(({ message, location }) => `${location[0].pointer}: ${message}`)).toEqual([]);

  mkdirSync(FOLDER, { recursive: true });
  writeFileSync(`${FOLDER}/document.json`, document);
  writeFileSync(`${FOLDER}/client.ts`, OUTSIDE_CLIENT);
  execFileSync('npx', ['openapi-typescript', `${FOLDER}/document.json`, '-o', `${FOLDER}/api.ts`]);
  expect(compile(`${FOLDER}/client.ts`)).toBe('');

  const app = createApp(FOLDER);
  const { readFieldNames } = require(`../${FOLDER}/client.js`);
  expect(await readFieldNames(bases[0].id, async (request: Request) => app.fetch(request))).toContain('Status');
  expect(takeProblems()).toEqual([]);
});
