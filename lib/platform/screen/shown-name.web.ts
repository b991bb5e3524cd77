import type { ShownName } from './shown-name';

/** Voice control in a browser knows a control by its name alone, so that holds all that it shows. */
export function shownName(title: string, hint?: string): ShownName {
  return { 'aria-label': hint ? `${title}, ${hint}` : title };
}

/** Without a label, its text is its name. */
export function spokenName(_label: string, _hint?: string): ShownName {
  return {};
}
