import { ctx } from 'expo-router/_ctx';
import { type ComponentProps, type ComponentType, type ReactNode, useEffect, useState } from 'react';

import { Centered } from '@/ui/centered';

const RETRY_MS = 2000;

/** What a dynamic import gives: on a phone, and in a browser that has the file already, the module is there at once. */
type Imported<Module> = Promise<Module> & { _result?: Module | Promise<Module> };

/**
 * A component in a file of its own, which a browser fetches when the component is first needed: it is asked for until it is
 * here. Until then it shows `placeholder`.
 */
export function later<Name extends string, Module extends Record<Name, ComponentType<any>>>(
  importModule: () => Promise<Module>,
  name: Name,
  placeholder: ReactNode = null,
) {
  type Props = ComponentProps<Module[Name]>;
  let Loaded: ComponentType<Props> | undefined;

  async function load() {
    const imported: Imported<Module> = importModule();
    const atHand = imported._result;
    Loaded = (atHand && !(atHand instanceof Promise) ? atHand : await imported)[name];
  }

  async function insist() {
    while (!Loaded) {
      await load().catch(() => new Promise((resolve) => setTimeout(resolve, RETRY_MS)));
    }
  }

  function LaterComponent(props: Props) {
    const [Component, setComponent] = useState(() => {
      // A module that is here already loads at once, and no placeholder shows.
      if (!Loaded) void load().catch(() => {});
      return Loaded;
    });
    useEffect(() => void insist().then(() => setComponent(() => Loaded)), []);
    return Component ? <Component {...props} /> : placeholder;
  }
  return Object.assign(LaterComponent, { load: insist });
}

/** The default export of a route: `screen(() => import('@/workspace/settings/settings-screen'), 'SettingsScreen')`. */
export const screen = <Name extends string, Module extends Record<Name, ComponentType>>(
  importModule: () => Promise<Module>,
  name: Name,
) => later(importModule, name, <Centered loading />);

/** Loads the files of all screens, so that a screen opens at once, also without a network. */
export async function loadScreens() {
  for (const file of ctx.keys()) await ctx(file).default?.load?.();
}
