import { getRandomValues, randomUUID } from 'expo-crypto';

// The phone's JavaScript engine has no secure random numbers, which ids and the proof of a sign-in need.
globalThis.crypto ??= { getRandomValues, randomUUID } as Crypto;
