import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { IItemSpaceInvitationLinkVo } from '@/api/space/list-space-invitation-link';
import type { Role } from '@/core/access/role';
import { alertFailure } from '@/shell/alert-failure';
import { askBeforeLoss } from '@/shell/ask-before';
import { useChoices } from '@/shell/choices';
import { formatDay } from '@/shell/i18n/format-time';
import { Centered } from '@/ui/centered';
import { IconButton } from '@/ui/icons/icon-button';
import { LeavingView } from '@/ui/lists/leaving-view';
import { ListGroup } from '@/ui/lists/list-group';
import { Note } from '@/ui/note';
import { Portions } from '@/ui/portions';
import { ReadFailure } from '@/ui/read-failure';
import { SectionHeading } from '@/ui/section-heading';
import { fontSize, spacing, useTheme } from '@/ui/theme';
import { useLargeText } from '@/ui/use-large-text';

import type { InviteAdapter } from './invite-adapter';
import { offerLink } from './offer-link';
import { RoleChip } from './role-chip';
import { roleLabel } from './role-label';
import type { RoleRequest } from './role-picker-sheet';
import { useInvitationLinks, useInviteMutations, useInviteRemovals } from './use-invites';

/** The number of links at first. */
const PORTION = 100;

interface InvitationLinksProps {
  adapter: InviteAdapter;
  onPickRole: (request: RoleRequest) => void;
}

export function InvitationLinks({ adapter, onPickRole }: InvitationLinksProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const isLarge = useLargeText();
  const { data = [], isPending, error, refetch } = useInvitationLinks(adapter);
  const { updateLink, deleteLink } = useInviteMutations(adapter);
  const { leavingLinks } = useInviteRemovals(adapter);
  const { chosen, choose } = useChoices<Role>(`links ${adapter.scopeId}`);
  const links = data.map((link) => ({ ...link, role: chosen(link.invitationId) ?? link.role }));
  const setRole = (invitationId: string, role: Role) =>
    void choose(invitationId, role, async () => updateLink.mutateAsync({ invitationId, role }));
  const confirmDelete = (invitationId: string) =>
    askBeforeLoss(t('invite.deleteLink'), t('invite.deleteLinkConfirm'), t('common.delete'), () =>
      deleteLink.mutateAsync(invitationId).catch(alertFailure),
    );

  const describeAge = (createdTime: string) => {
    const time = formatDay(createdTime);
    return time && t('invite.createdAt', { time });
  };

  const rows = (portion: IItemSpaceInvitationLinkVo[]) => (
    <ListGroup>
      {portion.map(({ invitationId, inviteUrl, createdTime, role }) => (
        <LeavingView key={invitationId} leaving={leavingLinks.includes(invitationId)}>
          <View style={[styles.row, isLarge && styles.twoLines]}>
            <View style={[styles.link, isLarge && styles.whole]}>
              <Text numberOfLines={1} style={[styles.address, { color: colors.text }]}>
                {inviteUrl.replace(/^https?:\/\//, '')}
              </Text>
              <Text numberOfLines={1} style={[styles.detail, { color: colors.muted }]}>
                {describeAge(createdTime)}
              </Text>
            </View>
            <RoleChip
              label={roleLabel(role, t)}
              onPress={() => onPickRole({ current: role, onPick: (picked) => setRole(invitationId, picked) })}
            />
            <View style={styles.buttons}>
              <IconButton
                name="share"
                frame={36}
                size={18}
                accessibilityLabel={t('invite.share')}
                onPress={() => void offerLink(inviteUrl, t)}
              />
              <IconButton
                name="trash"
                frame={36}
                size={18}
                accessibilityLabel={t('invite.deleteLink')}
                onPress={() => confirmDelete(invitationId)}
              />
            </View>
          </View>
        </LeavingView>
      ))}
    </ListGroup>
  );

  const content = () => {
    if (isPending) return <Centered loading />;
    if (links.length) {
      return (
        <Portions items={links} size={PORTION}>
          {rows}
        </Portions>
      );
    }
    if (!error) return <Note text={t('invite.noLinks')} />;
    return <ReadFailure error={error} onRetry={refetch} />;
  };
  return (
    <View style={styles.section}>
      <SectionHeading title={t('invite.links', { count: links.length })} />
      {content()}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: spacing.sm },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingLeft: spacing.lg,
    paddingRight: spacing.sm,
    paddingVertical: spacing.sm,
  },
  twoLines: { flexWrap: 'wrap', justifyContent: 'flex-end' },
  link: { flex: 1, gap: 2 },
  whole: { flexBasis: '100%' },
  address: { fontFamily: 'monospace', fontSize: 13 },
  detail: { fontSize: fontSize.caption },
  buttons: { flexDirection: 'row' },
});
