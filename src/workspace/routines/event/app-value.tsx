import { StyleSheet, View } from 'react-native';

import { IntegrationSource } from '@/api/composio-integration/integration-source';
import { ServiceLogo } from '@/connectors/service-logo';
import { ListValue } from '@/ui/lists/list-row';
import { spacing } from '@/ui/theme';

/** An app at a row's end. */
export const AppValue = ({ slug, name }: { slug: string; name: string }) => (
  <View style={styles.value}>
    <ServiceLogo service={{ slug, name, source: IntegrationSource.Composio }} size={18} />
    <ListValue text={name} />
  </View>
);

const styles = StyleSheet.create({ value: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm } });
