import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { ICustomDomainVo } from '@/api/app/domain/custom-domain';
import { showAlert } from '@/device/alert';
import { alertFailure } from '@/shell/alert-failure';
import { Button } from '@/ui/button';
import { Icon } from '@/ui/icons/icon';
import { Sheet } from '@/ui/sheets/sheet';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';
import { useSingleAction } from '@/ui/use-single-action';

import type { AddressSheetProps } from './address-sheet-props';
import { askToRemove } from './ask-to-remove';
import { DnsRecords } from './dns-records';
import { DomainForm } from './domain-form';
import { fallbackDnsRecords } from './domain-rules';
import { useAppActions } from '../data/use-app-actions';

/** Lets the user bind a domain of their own to the app, and tells what their DNS provider has to know. */
export function CustomDomainSheet({ visible, onClose, ...domain }: AddressSheetProps) {
  const { t } = useTranslation();
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={t('app.customDomain')}
      showGrabber={false}
      surface="card"
      beginsInField={!domain.app.customDomain}
    >
      <ScrollView bounces={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <CustomDomain {...domain} />
      </ScrollView>
    </Sheet>
  );
}

/**
 * What the server has answered to the last change or check of the domain in this sheet. That may be newer than the
 * app's record, and counts until the record names yet another domain.
 */
interface Told {
  /** Null after the domain was removed. */
  domain: ICustomDomainVo | null;
  /** The domain that the app's record had at that time, and may still have. */
  over: string;
}

function CustomDomain({ baseId, appId, app, canUpdate }: Omit<AddressSheetProps, 'visible' | 'onClose'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { readDomain, verifyDomain, removeDomain } = useAppActions(baseId, appId);
  const removal = useSingleAction();
  const [told, setTold] = useState<Told>();
  const [isUnknown, setIsUnknown] = useState(false);
  const [editing, setEditing] = useState(false);
  const bound = app.customDomain ?? '';
  const received = told && [told.over, told.domain?.domain ?? ''].includes(bound) ? told.domain : undefined;
  const domain = received === null ? '' : (received?.domain ?? bound);
  const status = received?.status ?? app.customDomainStatus ?? 'pending';
  /**
   * Keeps the answer to a check. When the domain was changed or removed while the server was checking, an answer about
   * another domain is out of date.
   */
  const take = (found: ICustomDomainVo) =>
    setTold((now) => (now === told || now?.domain?.domain === found.domain ? { domain: found, over: bound } : now));

  // The app's record has the domain alone, so the server is asked which DNS records it needs.
  const unexplained = editing || received || status === 'active' ? '' : domain;
  const lookUp = useEffectEvent(() => {
    verifyDomain.mutateAsync().then(take, () => setIsUnknown(true));
  });
  useEffect(() => {
    if (unexplained) lookUp();
  }, [unexplained]);

  const verify = async () => {
    try {
      const found = await verifyDomain.mutateAsync();
      take(found);
      if (found.status === 'active') showAlert(t('app.domainActive'));
      else showAlert(t('app.domainPending'), t('app.domainMisconfiguredHint'));
    } catch (error) {
      alertFailure(error);
    }
  };

  /**
   * The server removes whatever domain is bound. A colleague may have bound another one since the user has agreed, so
   * the user is asked again about that one.
   */
  const remove = (agreed?: string): Promise<void> =>
    removal.run(async () => {
      const now = await readDomain();
      if (now && now !== agreed) return askToRemove(now, () => remove(now));
      if (now) await removeDomain.mutateAsync();
      setTold({ domain: null, over: now ?? '' });
      showAlert(t('app.domainRemoved'));
    });

  // Without a domain the form opens, also when the answer to a removal was lost and only the app's record tells of it. It
  // then stays until the user is done, whatever a colleague binds meanwhile.
  if (!domain && !editing) setEditing(true);
  if (editing) {
    return (
      <DomainForm
        baseId={baseId}
        appId={appId}
        current={domain}
        canUpdate={canUpdate}
        onCancel={() => setEditing(false)}
        onBound={(next) => {
          setTold({ domain: next, over: bound });
          setEditing(false);
        }}
      />
    );
  }
  return (
    <>
      <View style={styles.domain}>
        <Icon name="globe" size={20} color={colors.textSecondary} />
        <Text numberOfLines={1} ellipsizeMode="middle" style={[styles.name, { color: colors.text }]}>
          {domain}
        </Text>
        <StatusPill status={status} />
      </View>
      {canUpdate && (
        <Button
          size="sm"
          variant="secondary"
          icon="pencil"
          title={t('app.editDomain')}
          onPress={() => setEditing(true)}
          style={styles.edit}
        />
      )}
      {status !== 'active' && (
        <DnsRecords
          records={received?.dnsRecords ?? (isUnknown ? fallbackDnsRecords(domain) : undefined)}
          proofs={received?.verificationRecords}
          misconfigured={status === 'misconfigured'}
        />
      )}
      {canUpdate && status !== 'active' && (
        <Button
          title={t(status === 'pending' ? 'app.verifyDns' : 'app.reVerify')}
          loading={verifyDomain.isPending}
          onPress={() => void verify()}
        />
      )}
      {canUpdate && (
        <Button variant="danger" title={t('app.removeDomain')} loading={removal.busy} onPress={() => void remove()} />
      )}
    </>
  );
}

function StatusPill({ status }: { status: string }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const [text, backgroundColor] =
    status === 'active'
      ? [t('app.domainActive'), colors.success]
      : status === 'misconfigured'
        ? [t('app.domainMisconfigured'), colors.danger]
        : [t('app.domainPending'), colors.warning];
  return (
    <Text numberOfLines={1} style={[styles.pill, { backgroundColor }]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: spacing.lg, paddingTop: spacing.sm, gap: spacing.lg },
  domain: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  name: { flex: 1, fontSize: fontSize.body, fontWeight: '600' },
  pill: {
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xxs,
    borderRadius: radius.sm,
    overflow: 'hidden',
    color: '#fff',
    fontSize: fontSize.caption,
    fontWeight: '600',
  },
  edit: { alignSelf: 'flex-start' },
});
