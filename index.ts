import './src/device/polyfills';
import 'expo-router/entry';
