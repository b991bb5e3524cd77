const takers: (() => void)[] = [];

/** A browser's back button leaves the screen. The Escape key takes its place. */
export function takeBackButton(onBack: () => void): () => void {
  if (takers.length === 0) document.addEventListener('keydown', pressEscape);
  takers.push(onBack);
  return () => {
    takers.splice(takers.lastIndexOf(onBack), 1);
    if (takers.length === 0) document.removeEventListener('keydown', pressEscape);
  };
}

function pressEscape({ key, repeat, isComposing }: KeyboardEvent): void {
  if (key !== 'Escape' || repeat || isComposing) return;
  // What lies over the screen closes by itself.
  if (!document.querySelector('[role=dialog]')) takers.at(-1)?.();
}
