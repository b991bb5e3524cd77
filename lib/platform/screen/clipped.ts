/** The style of a window onto something larger that nothing can scroll, not even a caret that wanders off. */
export const CLIPPED = { overflow: 'hidden' } as const;
