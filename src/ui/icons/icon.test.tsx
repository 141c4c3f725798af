import { render } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { RNSVGPath } from 'react-native-svg';

import { Icon } from './icon';
import { symbolPaths } from './symbol-paths';

type Props = ComponentProps<typeof Icon>;

const outlines = (props: Props) =>
  render(<Icon {...props} />)
    .UNSAFE_getAllByType(RNSVGPath)
    .map((path) => path.props.d);

test.each<[Props, string]>([
  [{ name: 'check' }, symbolPaths.check.medium],
  [{ name: 'arrowUp', weight: 'bold' }, symbolPaths.arrow_upward.bold],
  [{ name: 'search', native: true }, symbolPaths.search.medium],
])('%j is the system symbol', (props, outline) => {
  expect(outlines(props)).toEqual([outline]);
});

test('a name with a glyph is drawn as that, whatever the weight', () => {
  const plain = outlines({ name: 'chat' });
  expect(outlines({ name: 'chat', weight: 'bold' })).toEqual(plain);
  expect(plain).not.toContain(symbolPaths.chat_bubble.medium);
});
