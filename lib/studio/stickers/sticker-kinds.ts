/** In the order in which the menus offer them. */
export const STICKERS = [
  'mascot',
  'number',
  'sleepy',
  'stars',
  'hearts',
  'balloons',
  'crown',
  'moon',
  'flowers',
  'cake',
  'puzzle',
  'ball',
  'rings',
  'block',
  'bubble',
] as const;

/** `size` shows how big the baby is in a week of the pregnancy, and is offered only for a photo of one. */
export type StickerKind = (typeof STICKERS)[number] | 'size';

export interface StickerFields {
  /** In the order in which they were added. */
  stickers?: readonly StickerKind[];
  /** What a stored look may hold in place of the list. */
  sticker?: StickerKind | 'none';
}

export function stickersOf(
  { stickers, sticker }: StickerFields,
  defaults: readonly StickerKind[] = [],
): readonly StickerKind[] {
  if (stickers) return stickers;
  if (sticker) return sticker === 'none' ? [] : [sticker];
  return defaults;
}

/** What makes the wide ones fit into a menu. */
export function stickerPreviewScale(kind: StickerKind): number {
  if (kind === 'number') return 0.8;
  return kind === 'puzzle' || kind === 'bubble' ? 0.7 : 1;
}
