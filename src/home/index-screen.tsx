import { Redirect } from 'expo-router';

import { useTextParams } from '@/shell/navigation/use-text-params';
import { useLayoutClass } from '@/ui/layout';

import { DetailPlaceholder } from './detail-placeholder';
import { HomeScreen } from './home-screen';

/** Where a signed-in user lands. In a wide window the home stands beside this screen. */
export function Index() {
  const { baseId } = useTextParams<{ baseId?: string }>();
  const isRegular = useLayoutClass() === 'regular';
  // So the hosted web pages ask for a new chat.
  if (baseId) return <Redirect href={{ pathname: '/new', params: { baseId } }} />;
  return isRegular ? <DetailPlaceholder /> : <HomeScreen />;
}
