import { useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { onBackRequest } from '@/device/back-request';
import { onEnterKey } from '@/device/keyboard/keyboard';
import { outOfReach } from '@/device/out-of-reach';
import { TextInput } from '@/device/views/text-input';
import { Button } from '@/ui/button';
import { Collapsible } from '@/ui/collapsible';
import { Icon } from '@/ui/icons/icon';
import { control, fontSize, radius, spacing, useTheme } from '@/ui/theme';

import type { RevealedSearch } from './use-revealed-search';
import { useTypedQuery } from './use-typed-query';

interface SearchRowProps {
  search: RevealedSearch;
  query: string;
  onQueryChange: (query: string) => void;
  placeholder: string;
}

/** The row above the lists that the user types a search into. */
export function SearchRow(props: SearchRowProps) {
  return (
    <Collapsible open={props.search.shown}>
      <SearchField {...props} />
    </Collapsible>
  );
}

function SearchField({ search, query, onQueryChange, placeholder }: SearchRowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const input = useRef<TextInput>(null);
  const { shown, focused, focusRequested, setFocused, hide } = search;
  const typing = useTypedQuery(query, onQueryChange, shown);

  useEffect(() => {
    if (focusRequested) input.current?.focus();
  }, [focusRequested]);

  const end = useEffectEvent(() => hide());
  useEffect(() => (focused ? onBackRequest(() => end()) : undefined), [focused]);

  return (
    <View {...outOfReach(!shown)} style={styles.row}>
      <View style={[styles.field, { borderColor: focused ? colors.text : colors.border }]}>
        <Icon name="search" size={control.iconSm} color={focused ? colors.text : colors.muted} />
        <TextInput
          ref={input}
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={colors.muted}
          selectionColor={colors.accent}
          returnKeyType="search"
          {...typing}
          {...onEnterKey()}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={[styles.input, { color: colors.text }]}
        />
      </View>
      <Button size="sm" variant="ghost" title={t('common.cancel')} onPress={hide} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
  field: {
    flex: 1,
    height: control.button,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    // The border of the field shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
    fontSize: fontSize.body,
  },
});
