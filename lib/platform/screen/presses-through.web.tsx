/** In a `Modal` that is leaving: nothing in it can be pressed any more, and presses go through to what lies behind it. */
export function PressesThrough() {
  return <div ref={letThrough} hidden />;
}

function letThrough(inside: HTMLElement | null) {
  const modal = inside?.closest('body > *');
  modal?.toggleAttribute('inert', true);
  return () => void modal?.toggleAttribute('inert', false);
}
