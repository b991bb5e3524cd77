/** The ending of a foreign file's name, which becomes part of a name of ours: letters and digits only. */
export function fileExtension(location: string, fallback: string): string {
  const path = location.replace(/[?#].*$/, '');
  const name = path.slice(path.lastIndexOf('/') + 1);
  return /\.([a-z0-9]+)$/i.exec(name)?.[1]?.toLowerCase() ?? fallback;
}

/** Whether a stored name is an address already, and not the name of a file of ours. */
export function isLocation(name: string): boolean {
  return name.includes('://') || name.startsWith('data:');
}
