import { useTranslation } from 'react-i18next';

import { PrincipalType } from '@/api/space/collaborator-type';
import type { ICollaboratorItem } from '@/api/space/get-space-collaborator-list';
import { Role } from '@/core/access/role';
import { Avatar } from '@/ui/avatar';
import { ListRow } from '@/ui/lists/list-row';

import { RoleChip } from './role-chip';
import { roleLabel } from './role-label';

interface MemberRowProps {
  member: ICollaboratorItem;
  isOwn: boolean;
  /** Without these two functions, the role of the member can't be changed, and the member can't be removed. */
  onPickRole?: () => void;
  onRemove?: () => void;
}

/** A user or a department with a role in a base or a space. */
export function MemberRow({ member, isOwn, onPickRole, onRemove }: MemberRowProps) {
  const { t } = useTranslation();
  const isUser = member.type === PrincipalType.User;
  const name = isUser ? member.userName : member.departmentName;
  return (
    <ListRow
      title={isOwn ? `${name} (${t('invite.you')})` : name}
      subtitle={isUser ? member.email : t('invite.department')}
      leading={<Avatar name={name} uri={isUser ? member.avatar : undefined} size={28} />}
      trailing={
        <RoleChip
          whose={name}
          label={member.role === Role.Owner ? t('invite.owner') : roleLabel(member.role, t)}
          onPress={onPickRole}
        />
      }
      onLongPress={onRemove}
    />
  );
}
