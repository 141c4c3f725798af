import { z } from 'zod';

import { getCellSchema } from './cell-schema';
import { FieldCore } from './field-core';
import { quoteName } from './name-list';

export const userCellValueSchema = z.object({
  id: z.string(),
  title: z.string().meta({ description: "The user's name" }),
  email: z.string().optional(),
  avatarUrl: z.string().nullable().optional(),
  isSystem: z.boolean().optional().meta({ description: 'Whether this is a user of the system itself' }),
});
export type IUserCellValue = z.infer<typeof userCellValueSchema>;

const multipleValueSchema = z
  .array(userCellValueSchema)
  .transform((users) => (users.length ? users : null))
  .nullable();

export abstract class UserAbstractCore extends FieldCore {
  override get isStructuredCellValue() {
    return true;
  }

  override cellValue2String(value?: IUserCellValue | IUserCellValue[] | null): string {
    return Array.isArray(value) ? value.map((user) => this.item2String(user)).join(', ') : this.item2String(value);
  }

  item2String(user?: IUserCellValue | null): string {
    const title = user?.title ?? '';
    return this.isMultipleCellValue ? quoteName(title) : title;
  }

  validateCellValue(value: unknown) {
    return (this.isMultipleCellValue ? multipleValueSchema : getCellSchema(userCellValueSchema)).safeParse(value);
  }
}
