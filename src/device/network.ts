import type { NetworkState } from 'expo-network';

type Listener = (state: NetworkState) => void;

function loadModule() {
  try {
    return require('expo-network') as typeof import('expo-network');
  } catch {
    return undefined;
  }
}

function createNetwork({ getNetworkStateAsync, addNetworkStateListener }: typeof import('expo-network')) {
  const listeners = new Set<Listener>();
  let listening = false;
  return {
    getNetworkStateAsync,
    /** All listeners share one native subscription, which stays. */
    addNetworkStateListener(listener: Listener) {
      listeners.add(listener);
      if (!listening) addNetworkStateListener((state) => [...listeners].forEach((notify) => notify(state)));
      listening = true;
      return { remove: () => void listeners.delete(listener) };
    },
  };
}

const networkModule = loadModule();

/** The state of the device's network; absent from a build without the native module. */
export const network = networkModule && createNetwork(networkModule);
