import './src/device/polyfills';
import 'expo-router/entry';

import { onPushMessage } from './src/device/notifications';
import { applyWithdrawal } from './src/notifications/push/apply-withdrawal';

// For a message to the closed app nothing but this file runs: no screen is there to hear of it.
onPushMessage(applyWithdrawal);
