import { z } from 'zod';

export enum SandboxFileOrderBy {
  Name = 'name',
  Size = 'size',
  ModifiedTime = 'modifiedTime',
}
export const sandboxFileOrderBySchema = z.enum(SandboxFileOrderBy);

export enum SandboxFileOrder {
  Asc = 'asc',
  Desc = 'desc',
}
export const sandboxFileOrderSchema = z.enum(SandboxFileOrder);

/** Without these, the newest file comes first. */
export const sandboxFilesSortSchema = z.object({
  orderBy: sandboxFileOrderBySchema.default(SandboxFileOrderBy.ModifiedTime),
  order: sandboxFileOrderSchema.default(SandboxFileOrder.Desc),
});
export type ISandboxFilesSort = z.infer<typeof sandboxFilesSortSchema>;
