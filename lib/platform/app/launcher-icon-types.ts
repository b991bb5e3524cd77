/** The icon under which the app stands among the others, one of several that it brings. */
export interface LauncherIcon {
  /** A phone may close an app whose icon changes while it is in front. */
  changesInFront?: boolean;
  getAppIcon(names: readonly string[]): Promise<string | null>;
  setAppIcon(name: string, names: readonly string[]): Promise<void>;
}
