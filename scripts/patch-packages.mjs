import { patchPackages } from './lib/install.mjs';
import { main } from './lib/run.mjs';

await main(patchPackages);
