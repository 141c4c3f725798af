import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

import '../src/api';
import { getOpenApiDocumentation } from '../src/api/root';

const [file = 'dist/api-document.json', origin = 'https://app.orvane.example'] = process.argv.slice(2);

async function main() {
  const document = await getOpenApiDocumentation({ origin, snippet: true });
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, JSON.stringify(document, null, 2));
  const operations = Object.values(document.paths ?? {}).flatMap((path) => Object.keys(path));
  console.log(`${operations.length} operations written to ${file}`);
}

main().catch((error) => {
  console.error(error.message);
  process.exit(1);
});
