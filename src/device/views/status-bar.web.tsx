import type { StatusBarProps } from 'expo-status-bar';
import { useLayoutEffect } from 'react';

/** A browser has no status bar. Its scroll bars and dialogs follow the appearance of the page instead. */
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
