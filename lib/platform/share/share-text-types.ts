/**
 * Hands a text to another app. `copied` is for the caller to tell of: there was no share sheet, and the text is on the
 * clipboard. Whether a sheet was used or cancelled can't be known everywhere, and neither is a failure.
 */
export type ShareText = (message: string) => Promise<'offered' | 'copied'>;
