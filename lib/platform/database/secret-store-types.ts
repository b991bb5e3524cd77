/** Small texts that nobody else may read. Keys are made of letters, digits, `.`, `-` and `_`. */
export interface SecretStore {
  /** None also for a text that can no longer be read. */
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}
