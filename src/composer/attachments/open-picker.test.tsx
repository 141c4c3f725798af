import { render } from '@testing-library/react-native';
import { reloadAppAsync } from 'expo';

import { keepPhoto } from '@/device/files/picked-files';

import { fromPicker, OpenPicker } from './open-picker';

jest.mock('expo', () => ({ reloadAppAsync: jest.fn() }));
jest.mock('@/device/files/picked-files', () => ({ findPicture: () => 'photo', keepPhoto: jest.fn() }));

test('if the system makes the window anew behind the camera, the client begins anew and keeps the photo', async () => {
  await fromPicker(Promise.resolve());
  render(<OpenPicker />);
  expect(reloadAppAsync).not.toHaveBeenCalled();

  void fromPicker(new Promise(() => {}));
  render(<OpenPicker />);
  expect(keepPhoto).toHaveBeenCalledWith('photo');
  expect(reloadAppAsync).toHaveBeenCalled();
});
