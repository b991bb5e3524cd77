export interface Size {
  width: number;
  height: number;
}

export interface CardFit extends Size {
  /** How much the card is shrunk on the screen, and how far it is lowered to stand in the middle. */
  scale: number;
  shift: number;
}

/** The room that a card is laid out for. A keyboard or a higher menu only shrinks it, and moves nothing on it. */
export function keptArea(kept: Size | null, area: Size): Size {
  return kept && kept.width === area.width && kept.height >= area.height ? kept : area;
}

/** As large as the `kept` area allows, but no smaller than the `least` that its content needs; shrunk into the `area`. */
export function fitCard(ratio: number, area: Size, kept: Size, least?: Size): CardFit {
  const largest = Math.min(kept.height, kept.width * ratio);
  const height = least ? Math.max(largest, least.height, least.width * ratio) : largest;
  const width = height / ratio;
  const scale = Math.min(1, area.height / height, area.width / width);
  return { width, height, scale, shift: (area.height - height * scale) / 2 };
}
