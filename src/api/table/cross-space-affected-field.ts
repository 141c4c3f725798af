import { crossSpaceAffectedFieldBaseSchema } from '../base/cross-space-affected-field';

export const crossSpaceTableAffectedFieldSchema = crossSpaceAffectedFieldBaseSchema;
