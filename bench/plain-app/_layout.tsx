import { Stack } from 'expo-router';

const Layout = () => <Stack screenOptions={{ headerShown: false }} />;
export default Layout;
