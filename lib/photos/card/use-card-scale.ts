import { useCard } from '@/studio/frame/card-context';

/** The width at which the card is designed. */
const SKETCH = 360;

/** `across` scales what spans the card. `k` scales all else: by the width, a wide card's texts would leave no room for its photo. */
export function useCardScale() {
  const { width, height } = useCard();
  return { width, height, across: width / SKETCH, k: Math.min(width, height) / SKETCH };
}
