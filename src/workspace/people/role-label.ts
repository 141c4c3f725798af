import type { TFunction } from 'i18next';

import type { Role } from '@/core/access/role';

/** The name of a role. A newer server may send one that has no name here, which is then shown as it is. */
export const roleLabel = (role: Role, t: TFunction) => t(`space.role.${role}`, { defaultValue: role });
