/** The place of what fetches test builds for testers. Silent until there are accounts. Mounted once. */
export function TesterChannel() {
  return null;
}
