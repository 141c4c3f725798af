import { render } from '@testing-library/react-native';
import { RadialGradient } from 'react-native-svg';

import { Instagram } from './instagram';
import { PLATFORM_LOGOS } from './platform-logos';
import { SIGN_IN_LOGOS } from './sign-in-logos';

test.each(['oidc', 'email-otp', 'constructor', 'toString'])('the key "%s" has no logo', (key) => {
  expect(SIGN_IN_LOGOS[key]).toBeUndefined();
  expect(PLATFORM_LOGOS[key]).toBeUndefined();
});

test('two drawings on one page share no gradient', () => {
  const page = render(
    <>
      <Instagram size={24} />
      <Instagram size={24} />
    </>,
  );
  const ids = page.UNSAFE_getAllByType(RadialGradient).map(({ props }) => props.id);
  expect(new Set(ids).size).toBe(4);
});
