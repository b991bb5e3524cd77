const VALID = /^[a-z0-9_./-]{1,40}$/;
const ID = /^([0-9a-f-]{8,}|\d+)$/i;
/** What follows is an invitation's code, which lets whoever knows it into a family. */
const INVITATIONS = ['invite', 'invitar'];

export function isValidKey(key: string): boolean {
  return VALID.test(key);
}

/** Names the screen of a route without what is personal in its address; null for what can't be a screen's name. */
export function screenKey(path: string): string | null {
  const [address = ''] = path.split('?');
  const segments = address.split('/').filter((segment) => segment !== '' && !segment.startsWith('('));
  const names = segments.slice(0, 2).map((segment, index) => {
    const secret = index > 0 && INVITATIONS.includes(segments[0]!.toLowerCase());
    return secret || ID.test(segment) ? 'id' : segment.toLowerCase();
  });
  const key = names.join('/') || 'home';
  return isValidKey(key) ? key : null;
}
