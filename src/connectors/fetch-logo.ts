import { composioLogoUrl, type IServiceLogo } from '@/api/credential/composio-slug';
import { LOGO_ORIGIN } from '@/shell/build-config';

export type LogoResult = { kind: 'svg'; svg: string } | { kind: 'bitmap'; uri: string } | { kind: 'none' };

const NONE: LogoResult = { kind: 'none' };
const PERCENT_COLOUR = /rgb\(\s*([\d.]+)%\s*,\s*([\d.]+)%\s*,\s*([\d.]+)%\s*\)/g;

/** Rewrites colours in percent, which the drawing library can't read. */
export const readableSvg = (text: string): string =>
  text.replace(
    PERCENT_COLOUR,
    (_, ...[red, green, blue]: string[]) =>
      `rgb(${[red, green, blue].map((part) => Math.round((Math.min(Number(part), 100) / 100) * 255)).join()})`,
  );

async function readLogo(uri: string): Promise<LogoResult> {
  const response = await fetch(uri);
  if (!response.ok) return NONE;
  const type = response.headers.get('content-type') ?? '';
  if (!type.includes('svg')) return type.startsWith('image/') ? { kind: 'bitmap', uri } : NONE;
  const text = await response.text();
  return text.includes('<svg') ? { kind: 'svg', svg: readableSvg(text) } : NONE;
}

const addressOf = (logo: IServiceLogo) => composioLogoUrl({ origin: LOGO_ORIGIN, ...logo });

const logos = new Map<string, Promise<LogoResult>>();
const answered = new Map<string, LogoResult>();

/** A logo that has been fetched already, to be drawn at once. */
export const knownLogo = (logo: IServiceLogo) => answered.get(addressOf(logo));

/** Asks once for each logo, and again only when the logo service could not be reached. */
export function fetchLogo(logo: IServiceLogo): Promise<LogoResult> {
  const uri = addressOf(logo);
  const known = logos.get(uri);
  if (known) return known;
  const asked = readLogo(uri).then(
    (result) => {
      answered.set(uri, result);
      return result;
    },
    () => {
      logos.delete(uri);
      return NONE;
    },
  );
  logos.set(uri, asked);
  return asked;
}
