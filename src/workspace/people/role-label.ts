import type { TFunction } from 'i18next';

import type { Role } from '@/core/access/role';

/** A newer server may have roles that have no name here. */
export const roleLabel = (role: Role, t: TFunction) => t(`space.role.${role}`, { defaultValue: role });
