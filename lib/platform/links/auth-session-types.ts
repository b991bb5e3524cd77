/** Signing in on somebody else's page, in the system's browser. */
export interface AuthSession {
  /** Where that page has to send the user for the app to hear of it. */
  returnUrl(route: string): string;
  /** Gives the whole address that the user was sent back to; none when they left before. */
  open(url: string, returnUrl: string): Promise<string | null>;
}
