/** The icon under which the app stands among the others, one of several that it brings. */
export interface LauncherIcon {
  getAppIcon(names: readonly string[]): Promise<string | null>;
  setAppIcon(name: string, names: readonly string[]): Promise<void>;
}
