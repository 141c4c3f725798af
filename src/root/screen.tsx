import { ctx } from 'expo-router/_ctx';
import type { ComponentType } from 'react';
import { View } from 'react-native';

import { ChromePage } from '@/ui/chrome/chrome-page';
import { PageTop } from '@/ui/chrome/page-top';
import { later, loadAhead, Loading, type PlaceholderProps } from '@/ui/load-later';

const ScreenPlaceholder = (props: PlaceholderProps) => (
  <ChromePage>
    <PageTop title="" />
    <View aria-busy={!props.error} style={{ flex: 1 }}>
      <Loading {...props} />
    </View>
  </ChromePage>
);

/** The default export of a route: `screen(() => import('@/workspace/settings/settings-screen'), 'SettingsScreen')`. */
export const screen = <Name extends string, Module extends Record<Name, ComponentType>>(
  importModule: () => Promise<Module>,
  name: Name,
) => later(importModule, name, ScreenPlaceholder);

/** Loads the files of all screens, so that a screen opens at once, also without a network. */
export function loadScreens() {
  for (const file of ctx.keys()) ctx(file);
  loadAhead();
}
