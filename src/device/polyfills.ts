import { getRandomValues, randomUUID } from 'expo-crypto';

// The engine on the device has no secure random source of its own, and ids and sign-in proofs need one.
globalThis.crypto ??= { getRandomValues, randomUUID } as Crypto;
