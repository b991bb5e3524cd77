const SEEDS = [0x811c9dc5, 0x01000193, 0x9e3779b9, 0x85ebca6b] as const;

/**
 * The same id for the same key on every device. Ids made this way are stored on phones and on the backend:
 * the result must never change. Whoever can guess the key can take the id first, under a baby of their own: for a new
 * kind of key the server has to know whose the id is (`private.guard_id`).
 */
export function uuidFromKey(key: string): string {
  const digits = SEEDS.map((seed) => hash(key, seed).toString(16).padStart(8, '0')).join('');
  const variant = (Number.parseInt(digits.charAt(16), 16) & 3) | 8;
  return [
    digits.slice(0, 8),
    digits.slice(8, 12),
    `4${digits.slice(13, 16)}`,
    `${variant.toString(16)}${digits.slice(17, 20)}`,
    digits.slice(20),
  ].join('-');
}

/** FNV-1a over the UTF-16 code units. */
function hash(key: string, seed: number): number {
  let value = seed;
  for (let at = 0; at < key.length; at++) value = Math.imul(value ^ key.charCodeAt(at), 0x01000193);
  return value >>> 0;
}
