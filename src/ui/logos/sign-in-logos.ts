import { logo } from './logo';
import { logoMap } from './logo-map';
import { GithubLogo, GoogleLogo } from './shared-logos';
import { markPath } from '../brand/mark-path';

const AppleLogo = logo('0 0 24 24', {
  fill: 'currentColor',
  d: 'M15.9 1c.1 1.2-.4 2.4-1.1 3.3-.8.9-2 1.6-3.2 1.5-.1-1.2.5-2.4 1.1-3.2.8-.9 2.1-1.5 3.2-1.6zM20.1 8.9c-1.2.8-2 2-2 3.5 0 1.8 1 3.1 2.6 3.8-.4 1.2-.9 2.2-1.6 3.2-1 1.4-2 2.8-3.6 2.8-1.5 0-2-.9-3.7-.9s-2.3.9-3.7.9c-1.5 0-2.7-1.5-3.7-2.9-2-2.9-3.4-7.3-1.4-10.2 1-1.7 2.8-2.8 4.7-2.9 1.5 0 2.9 1 3.8 1 .9 0 2.6-1.2 4.5-1.1.8 0 2.9.3 4.1 2.8z',
});

// Its field stays clear: painted white, the light glyph of the dark appearance would vanish on it.
const OrvaneNew = logo(
  '0 0 24 24',
  {
    fill: 'currentColor',
    fillRule: 'evenodd',
    d: 'M4 1.8h11.5a3 3 0 0 1 2.1.9l3.9 3.9a3 3 0 0 1 .9 2.1V19.5a2.7 2.7 0 0 1-2.7 2.7H8.7a3 3 0 0 1-2.1-.9l-3.9-3.9a3 3 0 0 1-.9-2.1V4A2.2 2.2 0 0 1 4 1.8zM9.1 6.95a2 2 0 0 0-2 2v8.95a2 2 0 0 0 2 2h8.8a2 2 0 0 0 2-2V8.95a2 2 0 0 0-2-2z',
  },
  { fill: 'currentColor', transform: 'translate(8.94 8.86) scale(.38)', d: markPath },
);

export const SIGN_IN_LOGOS = logoMap({
  google: GoogleLogo,
  apple: AppleLogo,
  github: GithubLogo,
  orvane: OrvaneNew,
});
