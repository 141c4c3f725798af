import './src/device/polyfills';
import '@expo/metro-runtime';
import { registerRootComponent } from 'expo';
import { App } from 'expo-router/build/qualified-entry';

// As the router's own entry, which however draws the first screen in slices and lets the browser in between them.
registerRootComponent(App);
