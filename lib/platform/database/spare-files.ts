/** A phone makes its files when they are needed. */
export async function makeSpareFiles(): Promise<void> {}
