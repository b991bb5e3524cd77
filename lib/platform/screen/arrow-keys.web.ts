const STEPS: Partial<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1 };

export function takeArrowKeys(onStep: (by: number) => void): () => void {
  function onKey(event: KeyboardEvent) {
    const by = STEPS[event.key];
    // With a modifier they are the browser's Back and Forward.
    if (!by || event.altKey || event.metaKey) return;
    event.preventDefault();
    onStep(by);
  }
  document.addEventListener('keydown', onKey);
  return () => document.removeEventListener('keydown', onKey);
}
