import { BUILD } from '@/platform/app/build-settings';

/** What came back of a request: failures are values too. */
export interface Answer<Data> {
  data: Data | null;
  error: Error | null;
}

/** The family's server, as far as the app already speaks to it. */
export interface BackendClient {
  /** Runs one of the server's procedures. */
  call(procedure: string, parameters: Record<string, unknown>): Promise<Answer<unknown>>;
  /** The one row of a table whose column holds this value; neither data nor error when there is none. */
  findRow(table: string, column: string, value: string): Promise<Answer<Record<string, unknown>>>;
}

const notConnected = async () => ({
  data: null,
  error: new Error('This version can’t reach its server yet'),
});

/** None in a build without a server. */
export const backendClient: BackendClient | null =
  BUILD.backendUrl && BUILD.backendKey ? { call: notConnected, findRow: notConnected } : null;
