import { digest, getRandomValues } from 'expo-crypto';

/** Hermes has no `crypto`. A library that finds none makes its secrets with `Math.random` and sends them unhashed. */
export function provideWebCrypto(): void {
  if (!('crypto' in globalThis))
    Object.assign(globalThis, { crypto: { getRandomValues, subtle: { digest } } });
}
