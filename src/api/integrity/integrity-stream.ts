import { streamUrl } from '../event-stream';
import { serializeArrayAwareQuery } from '../url';
import type { IV2SchemaIntegrityFilterStatus } from './v2-schema-integrity-request';
import type { IV2SchemaIntegrityCheckResult, IV2SchemaIntegrityRepairResult } from './v2-schema-integrity-result';

export interface IIntegrityStreamOptions<Result> {
  signal?: AbortSignal;
  onResult?: (result: Result) => void;
}

export interface IIntegrityCheckOptions extends IIntegrityStreamOptions<IV2SchemaIntegrityCheckResult> {
  /** Only results with one of these statuses are sent. */
  statuses?: IV2SchemaIntegrityFilterStatus[];
}

export type IIntegrityRepairOptions = IIntegrityStreamOptions<IV2SchemaIntegrityRepairResult>;

export type IIntegrityRequest = [url: string, init: RequestInit];

/** The request is the same for all checks of a schema. Only the reading of the answer differs. */
export function integrityCheck(path: string, { statuses, signal }: IIntegrityCheckOptions): IIntegrityRequest {
  const query = serializeArrayAwareQuery({ statuses });
  return [streamUrl(path) + (query && `?${query}`), { method: 'GET', signal }];
}

export const integrityRepair = (path: string, body: object, { signal }: IIntegrityRepairOptions): IIntegrityRequest => [
  streamUrl(path),
  { method: 'POST', signal, headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(body) },
];
