import { logo } from './logo';
import { logoMap } from './logo-map';
import { Airtable, GoogleLogo, GoogleSheet } from './shared-logos';

const tabAndBar =
  'M12.3 3.5a2.6 2.6 0 0 1 2.6 2.6v2.6h-2.6a2.6 2.6 0 0 1 0-5.2zM5.6 9.7h6.7a2.6 2.6 0 0 1 0 5.2H5.6a2.6 2.6 0 0 1 0-5.2z';

const quarter = (fill: string, angle: number) => ({ fill, transform: `rotate(${angle} 16 16)`, d: tabAndBar });

const Slack = logo(
  '0 0 32 32',
  quarter('#E01E5A', 270),
  quarter('#36C5F0', 0),
  quarter('#2EB67D', 90),
  quarter('#ECB22E', 180),
);

export const PROVIDER_LOGOS = logoMap({
  airtable: Airtable,
  gmail: GoogleLogo,
  googleSheet: GoogleSheet,
  slack: Slack,
});
