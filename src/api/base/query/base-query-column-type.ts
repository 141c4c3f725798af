import { z } from 'zod';

/** Whether a column in a query comes from a field, or from an aggregation. */
export enum BaseQueryColumnType {
  Aggregation = 'aggregation',
  Field = 'field',
}
export const baseQueryColumnTypeSchema = z.enum(BaseQueryColumnType);
