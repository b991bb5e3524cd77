/** The server is set to the same. */
export const SHORTEST_PASSWORD = 8;
