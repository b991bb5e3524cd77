/** The style of what fingers drag and pinch: a browser must not scroll, zoom or select under them. */
export const GRABBED = {};
