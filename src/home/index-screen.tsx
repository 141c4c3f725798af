import { useLayoutClass } from '@/ui/layout';

import { DetailPlaceholder } from './detail-placeholder';
import { HomeScreen } from './home-screen';

/** Where a signed-in user lands. In a wide window the home stands beside this screen. */
export const Index = () => (useLayoutClass() === 'regular' ? <DetailPlaceholder /> : <HomeScreen />);
