import { z } from 'zod';

/** Whether a column of a query is a field of a table or the result of an aggregation. */
export enum BaseQueryColumnType {
  Aggregation = 'aggregation',
  Field = 'field',
}
export const baseQueryColumnTypeSchema = z.enum(BaseQueryColumnType);
