type Listener = (fatal: boolean) => void;

const listeners = new Set<Listener>();
let installed = false;

/** Tells of errors that nobody caught, before the runtime deals with them. Silent where it has no place for that. */
export function onUncaughtError(listener: Listener): () => void {
  install();
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function install(): void {
  if (installed || typeof ErrorUtils === 'undefined') return;
  installed = true;
  const handle = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, fatal) => {
    for (const listener of listeners) listener(fatal === true);
    handle(error, fatal);
  });
}
