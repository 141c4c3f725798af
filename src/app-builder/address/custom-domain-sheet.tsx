import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { ICustomDomainVo } from '@/api/app/domain/custom-domain';
import { showAlert } from '@/device/alert';
import { alertFailure } from '@/shell/alert-failure';
import { askBeforeLoss } from '@/shell/ask-before';
import { Button } from '@/ui/button';
import { Icon } from '@/ui/icons/icon';
import { Sheet } from '@/ui/sheets/sheet';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';
import { useSingleAction } from '@/ui/use-single-action';

import type { AddressSheetProps } from './address-sheet-props';
import { DnsRecords } from './dns-records';
import { DomainForm } from './domain-form';
import { fallbackDnsRecords } from './domain-rules';
import { useAppActions } from '../data/use-app-actions';

/** Lets the user bind a domain of their own to the app, and tells what their DNS provider has to know. */
export function CustomDomainSheet({ visible, onClose, ...domain }: AddressSheetProps) {
  const { t } = useTranslation();
  return (
    <Sheet visible={visible} onClose={onClose} title={t('app.customDomain')} showGrabber={false} surface="card">
      <ScrollView bounces={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <CustomDomain {...domain} />
      </ScrollView>
    </Sheet>
  );
}

/** What the server last told here of the domain. It counts until the app's record names a third one. */
interface Told {
  /** Null once it was removed. */
  domain: ICustomDomainVo | null;
  /** What the app's record said by then, and may still say. */
  over: string;
}

function CustomDomain({ baseId, appId, app, canUpdate }: Omit<AddressSheetProps, 'visible' | 'onClose'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { readDomain, verifyDomain, removeDomain } = useAppActions(baseId, appId);
  const removal = useSingleAction();
  const [told, setTold] = useState<Told>();
  const [isUnknown, setIsUnknown] = useState(false);
  const [editing, setEditing] = useState(!app.customDomain);
  const bound = app.customDomain ?? '';
  const received = told && [told.over, told.domain?.domain ?? ''].includes(bound) ? told.domain : undefined;
  const domain = received === null ? '' : (received?.domain ?? bound);
  const status = received?.status ?? app.customDomainStatus ?? 'pending';
  /** Another domain may have been bound since the question, or this one removed. */
  const take = (found: ICustomDomainVo) =>
    setTold((now) => (now === told || now?.domain?.domain === found.domain ? { domain: found, over: bound } : now));

  // The app's record does not say which records the domain needs.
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

  /** The server removes whatever domain is bound. A colleague may have bound another one than the user has agreed to remove. */
  const remove = (agreed?: string): Promise<void> =>
    removal.run(async () => {
      const now = await readDomain();
      if (now && now !== agreed) {
        const title = t('app.removeDomain');
        return askBeforeLoss(title, t('app.removeDomainConfirm', { domain: now }), title, () => remove(now));
      }
      if (now) await removeDomain.mutateAsync();
      setTold({ domain: null, over: now ?? '' });
      showAlert(t('app.domainRemoved'));
    });

  // Without an answer, only the app's record tells that the domain was removed.
  if (editing || !domain) {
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
