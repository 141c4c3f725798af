import { useWindowDimensions } from 'react-native';

import { control } from '../theme';

/** As many rows as fill any list. One that starts with fewer cannot be scrolled, and so may never draw the others. */
export const useFirstRows = () => Math.ceil(useWindowDimensions().height / control.button);
