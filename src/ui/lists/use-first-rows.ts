import { useWindowDimensions } from 'react-native';

import { control } from '../theme';

/**
 * How many rows a list draws at first: enough to fill the screen. A shorter list can't be scrolled, and so might never
 * draw the other rows.
 */
export const useFirstRows = () => Math.ceil(useWindowDimensions().height / control.button);
