import { checkAddress } from './lib/address.mjs';
import { build, GALLERY } from './lib/bundle.mjs';
import { startBundler } from './lib/dev-server.mjs';
import { installPackages } from './lib/install.mjs';
import { handOver, main } from './lib/run.mjs';

/** Each gives the folder of what is shown, or the address where it is. */
const CLIENTS = {
  client: () => build('web', 'dist/web').then(() => 'dist/web'),
  // `npm run gallery` shows the design system in place of the client.
  gallery: () => build('web', 'dist/gallery', GALLERY).then(() => 'dist/gallery'),
  // `npm run dev` shows each change of the client at once.
  dev: startBundler,
};

await main(async () => {
  await checkAddress(process.env);
  await installPackages();
  const CLIENT = await CLIENTS[process.argv[2] ?? 'client']();
  await handOver(process.execPath, ['--import', 'tsx', 'demo-server/main.ts'], { CLIENT });
});
