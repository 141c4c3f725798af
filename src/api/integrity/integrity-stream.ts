import { streamUrl } from '../event-stream';
import { serializeArrayAwareQuery } from '../url';
import type { IV2SchemaIntegrityFilterStatus } from './v2-schema-integrity-request';
import type { IV2SchemaIntegrityCheckResult, IV2SchemaIntegrityRepairResult } from './v2-schema-integrity-result';

export interface IIntegrityStreamOptions<Result> {
  signal?: AbortSignal;
  onResult?: (result: Result) => void;
}

export interface IIntegrityCheckOptions extends IIntegrityStreamOptions<IV2SchemaIntegrityCheckResult> {
  /** Only the results with one of these. */
  statuses?: IV2SchemaIntegrityFilterStatus[];
}

export type IIntegrityRepairOptions = IIntegrityStreamOptions<IV2SchemaIntegrityRepairResult>;

export type IIntegrityRequest = [url: string, init: RequestInit];

/** Every check of a schema asks alike. How the answer is read differs. */
export function integrityCheck(path: string, { statuses, signal }: IIntegrityCheckOptions): IIntegrityRequest {
  const query = serializeArrayAwareQuery({ statuses });
  return [streamUrl(path) + (query && `?${query}`), { method: 'GET', signal }];
}

export const integrityRepair = (path: string, body: object, { signal }: IIntegrityRepairOptions): IIntegrityRequest => [
  streamUrl(path),
  { method: 'POST', signal, headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(body) },
];
