import type { StatusBarProps } from 'expo-status-bar';
import { useLayoutEffect } from 'react';

/** A browser has scroll bars and dialogs in its place, which take the look of the page. */
export function StatusBar({ style }: StatusBarProps) {
  useLayoutEffect(() => {
    const page = document.documentElement.style;
    const before = page.colorScheme;
    page.colorScheme = style === 'light' ? 'dark' : 'light';
    return () => {
      page.colorScheme = before;
    };
  }, [style]);
  return null;
}
