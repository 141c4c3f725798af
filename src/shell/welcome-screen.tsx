import { useQuery } from '@tanstack/react-query';
import { ActivityIndicator, Pressable, StyleSheet, Text, useColorScheme, View } from 'react-native';

import { getPublicSetting } from '@/api/admin/get-public-setting';

import { APP_VERSION } from './build-config';
import { getErrorMessage } from './error-message';

const colors = {
  light: { page: '#ffffff', text: '#17171c', muted: '#5f6070' },
  dark: { page: '#121217', text: '#f4f4f6', muted: '#a5a6b5' },
};

/** The first screen: which server this is, or why it does not answer. */
export function WelcomeScreen() {
  const { page, text, muted } = colors[useColorScheme() === 'dark' ? 'dark' : 'light'];
  const { data, error, refetch } = useQuery({
    queryKey: ['public-setting'],
    queryFn: async () => (await getPublicSetting()).data,
    retry: false,
  });
  return (
    <View style={[styles.page, { backgroundColor: page }]}>
      <Text accessibilityRole="header" style={[styles.title, { color: text }]}>
        {data ? (data.brandName ?? 'Orvane') : 'Orvane'}
      </Text>
      {error ? (
        <Pressable accessibilityRole="button" style={styles.retry} onPress={() => refetch()}>
          <Text numberOfLines={3} style={[styles.line, { color: muted }]}>
            {getErrorMessage(error)}
          </Text>
          <Text style={[styles.line, { color: text }]}>Try again</Text>
        </Pressable>
      ) : data ? (
        <Text style={[styles.line, { color: muted }]}>
          Server {data.buildVersion}, client {APP_VERSION}
        </Text>
      ) : (
        <ActivityIndicator color={muted} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  title: { fontSize: 28, fontWeight: '700', textAlign: 'center' },
  line: { fontSize: 16, lineHeight: 24, textAlign: 'center' },
  retry: { minHeight: 48, gap: 8, alignItems: 'center' },
});
