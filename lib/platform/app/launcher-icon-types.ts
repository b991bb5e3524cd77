/** The icon under which the app stands among the others, one of several that it brings. */
export interface LauncherIcon {
  current(names: readonly string[]): Promise<string | null>;
  change(name: string, names: readonly string[]): Promise<void>;
}
