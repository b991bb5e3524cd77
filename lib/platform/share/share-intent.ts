import { requireOptionalNativeModule } from 'expo';

/** Text that comes from other apps. */
export interface ShareIntent {
  /** What was last shared with the app. Each text is given once. */
  takeSharedText(): Promise<string | null>;
  addListener(event: 'onShare', listener: () => void): { remove(): void };
  /**
   * When the clipboard's text was copied, if it seems to hold a date. Unlike reading the clipboard, asking this isn't
   * announced to the user. It only answers while the app's window has the focus.
   */
  clipLooksLikeDate(): Promise<number | null>;
}

/** The app's own, from modules/share-intent; none in a browser. */
export const shareIntent = requireOptionalNativeModule<ShareIntent>('ShareIntent');
