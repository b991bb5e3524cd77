/** In milliseconds: who presses again within it has pressed once. */
export const DOUBLE_PRESS = 400;
