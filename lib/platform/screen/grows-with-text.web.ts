/**
 * The browser sizes the field by its content, as it is typed.
 */
export const GROWS_WITH_TEXT = { fieldSizing: 'content' };
