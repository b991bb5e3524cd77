/** Takes away the ring that browsers draw around a text field; the fields show by themselves where you are. */
export const NO_OUTLINE = { outlineStyle: 'solid', outlineWidth: 0 } as const;
