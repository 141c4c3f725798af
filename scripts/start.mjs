import { checkAddress } from './lib/address.mjs';
import { build, GALLERY } from './lib/bundle.mjs';
import { installPackages } from './lib/install.mjs';
import { handOver, main } from './lib/run.mjs';

// `npm run gallery` shows the design system in place of the client.
const gallery = process.argv[2] === 'gallery';
const CLIENT = gallery ? 'dist/gallery' : 'dist/web';

await main(async () => {
  await checkAddress(process.env);
  await installPackages();
  await build('web', CLIENT, gallery ? GALLERY : {});
  await handOver(process.execPath, ['--import', 'tsx', 'demo-server/main.ts'], { CLIENT });
});
