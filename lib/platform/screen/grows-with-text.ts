/** The style by which a text field of several lines is as high as its text. Phones do that by themselves. */
export const GROWS_WITH_TEXT = {};
