export interface BrowserBackProps {
  onBack: () => void;
}

/** A phone's back button goes to the window in front by itself. */
export function BrowserBack(_props: BrowserBackProps): null {
  return null;
}
