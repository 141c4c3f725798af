import { isRecord, tryParseJSON, type JsonRecord } from '../messages/json';
import type { ToolPartInfo } from '../messages/tool-part';

/** A call of the agent that reads data from the web, or asks how such a call is getting on. */
export interface ScrapeCall {
  kind: 'run' | 'status';
  /** The id of the scrape endpoint. */
  endpoint?: string;
  name?: string;
  source?: string;
  credits?: number;
  /** The job still runs. */
  pending?: true;
  error?: string;
}

const SCRAPE_COMMAND = /(?:^|[\s;&|(])orvane\s+scrape\s+(run|status)\b/;
const ENDPOINT_OPTION = /--endpoint-id(?:=|\s+)(?:"([^"]*)"|'([^']*)'|(\S+))/;

const unlessBlank = (value: unknown) => (typeof value === 'string' && value.trim() ? value : undefined);

/** The call as its input tells it. */
function readRequest({ toolName, input }: ToolPartInfo): ScrapeCall | undefined {
  const { command, endpoint } = tryParseJSON(input) ?? {};
  if (toolName === 'scrape') return { kind: 'run', endpoint: unlessBlank(endpoint) };
  if (toolName === 'scrape-status') return { kind: 'status', endpoint: unlessBlank(endpoint) };
  if (toolName !== 'Bash' || typeof command !== 'string') return undefined;
  const kind = SCRAPE_COMMAND.exec(command)?.[1] as ScrapeCall['kind'] | undefined;
  const [, ...values] = ENDPOINT_OPTION.exec(command) ?? [];
  return kind && { kind, endpoint: values.find(Boolean) };
}

/** A shell call may print other lines around its result. */
function readResult(output: unknown): JsonRecord | null {
  const result = isRecord(output) && 'stdout' in output ? output.stdout : output;
  const parsed = tryParseJSON(result);
  if (parsed || typeof result !== 'string') return parsed;
  return tryParseJSON(result.slice(result.indexOf('{'), result.lastIndexOf('}') + 1));
}

/** What the call reads from the web, or nothing if the call does something else. */
export function describeScrapeCall(info: ToolPartInfo): ScrapeCall | undefined {
  const request = readRequest(info);
  if (!request) return undefined;
  const { endpoint, name, source, credits, pending, error } = readResult(info.output) ?? {};
  return {
    kind: request.kind,
    endpoint: unlessBlank(endpoint) ?? request.endpoint,
    name: unlessBlank(name),
    source: unlessBlank(source),
    credits: typeof credits === 'number' && credits > 0 ? credits : undefined,
    pending: pending === true || undefined,
    error: unlessBlank(error),
  };
}

export const scrapeCallLabel = ({ source, name, endpoint }: ScrapeCall): string | undefined =>
  [source, name].filter(Boolean).join(' · ') || endpoint;

/** At most three decimals. */
export const formatCredits = (credits: number): string => String(Number(credits.toFixed(3)));
