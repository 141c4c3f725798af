/** The keys in the payload of an audit record. */
export const AUDIT_RECORD_DETAIL_KEY = 'detail';
export const AUDIT_DETAIL_TRUNCATED_KEY = '__orvaneAuditTruncated';
export const AUDIT_COALESCED_KEY = 'coalesced';

/** Marks a record that stands for several equal ones. */
export interface IAuditCoalesced {
  count: number;
  [key: string]: unknown;
}

export function getAuditCoalesced(payload: unknown): IAuditCoalesced | undefined {
  const marker = (payload as Record<string, IAuditCoalesced | undefined> | null | undefined)?.[AUDIT_COALESCED_KEY];
  return typeof marker?.count === 'number' ? marker : undefined;
}
