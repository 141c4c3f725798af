import type { ReactNode } from 'react';

import { type PlainLook, PlainView } from './plain';

/** A browser lets the user mark any text where it stands. */
export const SelectionArea = ({ children }: { children: ReactNode }) => children;

export const SelectableText = ({ text: _text, ...view }: PlainLook & { text: string; children: ReactNode }) => (
  <PlainView {...view} />
);
