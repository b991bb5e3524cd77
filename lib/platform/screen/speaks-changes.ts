/** Whether screen readers say what they are at again whenever its name changes. */
export const SPEAKS_CHANGES = false;
