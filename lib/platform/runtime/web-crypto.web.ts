/** Browsers bring their own. */
export function provideWebCrypto(): void {}
