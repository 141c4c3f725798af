import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import type { Role } from '@/core/access/role';
import { ListRow } from '@/ui/lists/list-row';
import { Sheet } from '@/ui/sheets/sheet';
import { useLast } from '@/ui/use-last';

import { roleLabel } from './role-label';

/** The present role, and a function that gets the new one. */
export interface RoleRequest {
  current: Role;
  onPick: (role: Role) => void;
}

interface RolePickerSheetProps {
  request?: RoleRequest;
  roles: Role[];
  onClose: () => void;
}

export function RolePickerSheet({ request, roles, onClose }: RolePickerSheetProps) {
  const { t } = useTranslation();
  const shown = useLast(request);

  const pick = (role: Role) => {
    request?.onPick(role);
    onClose();
  };
  return (
    <Sheet visible={request !== undefined} title={t('invite.role')} onClose={onClose}>
      <ScrollView>
        {roles.map((role) => (
          <ListRow
            key={role}
            title={roleLabel(role, t)}
            selected={role === shown?.current}
            onPress={() => pick(role)}
          />
        ))}
      </ScrollView>
    </Sheet>
  );
}
