import { render } from '@testing-library/react-native';

import { ControlFrameContext } from '../control-contexts';
import { Icon } from './icon';
import { IconButton } from './icon-button';

test.each([
  [44, {}, 22],
  [36, {}, 20],
  [36, { frame: 44 }, 22],
  [44, { frame: 43 }, 20],
  [36, { size: 24 }, 24],
])('in a container for buttons of %d, %j gets an icon of %d', (frame, props, size) => {
  const view = render(
    <ControlFrameContext value={frame}>
      <IconButton name="back" {...props} />
    </ControlFrameContext>,
  );
  expect(view.UNSAFE_getByType(Icon).props.size).toBe(size);
});

test('a count takes the place of the dot', () => {
  const drawn = (props: { badge?: number; dot?: boolean }) =>
    JSON.stringify(render(<IconButton name="bell" {...props} />).toJSON());
  expect(drawn({ badge: 0, dot: true })).not.toEqual(drawn({}));
  expect(drawn({ badge: 3, dot: true })).toEqual(drawn({ badge: 3 }));
});
