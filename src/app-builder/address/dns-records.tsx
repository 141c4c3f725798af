import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { IDnsRecord, IVerificationRecord } from '@/api/app/domain/custom-domain';
import { Centered } from '@/ui/centered';
import { Icon } from '@/ui/icons/icon';
import { ListGroup } from '@/ui/lists/list-group';
import { ListRow } from '@/ui/lists/list-row';
import { fontSize, spacing, useTheme } from '@/ui/theme';
import { useCopy } from '@/ui/use-copy';

interface DnsRecordsProps {
  /** Missing until the server has named the records. */
  records?: IDnsRecord[];
  /** Further records, which prove to the server whose domain it is. */
  proofs?: IVerificationRecord[];
  misconfigured: boolean;
}

/** The records that the user has to enter at their DNS provider. A press on a record copies its value. */
export function DnsRecords({ records, proofs = [], misconfigured }: DnsRecordsProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { copied, copy } = useCopy();
  const hint = { color: colors.muted, fontSize: fontSize.caption };
  const rows = records && [...records, ...proofs.map(({ domain, ...record }) => ({ ...record, name: domain }))];
  return (
    <View style={styles.section}>
      <Text role="heading" style={[styles.title, { color: colors.text }]}>
        {t('app.dnsRecords')}
      </Text>
      <Text style={hint}>{t('app.dnsGuide')}</Text>
      {rows ? (
        <ListGroup separatorInset="both" style={[styles.records, { borderColor: colors.border }]}>
          {rows.map(({ type, name, value }) => (
            <ListRow
              key={`${type} ${name} ${value}`}
              title={`${type}  ${name}`}
              numberOfLines={2}
              subtitle={
                <Text numberOfLines={2} style={hint}>
                  {value}
                </Text>
              }
              trailing={<Icon name={copied ? 'check' : 'copy'} size={18} color={colors.muted} />}
              onPress={() => copy(value)}
            />
          ))}
        </ListGroup>
      ) : (
        <Centered loading />
      )}
      <Text style={hint}>{t('app.cloudflareHint')}</Text>
      {misconfigured && (
        <Text style={{ color: colors.warning, fontSize: fontSize.caption }}>{t('app.domainMisconfiguredHint')}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: spacing.sm },
  title: { fontSize: fontSize.small, fontWeight: '600' },
  records: { borderWidth: StyleSheet.hairlineWidth, borderRadius: 16 },
});
