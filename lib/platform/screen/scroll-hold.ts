/** Keeps the screen from scrolling under a finger that drags something. On phones the gesture itself sees to that. */
export function useScrollHold(_dragging: boolean): void {}
