/** What shows beside the app in a wide window, and what a phone's browser takes for its own bars. */
export function setWindowColor(color: string): void {
  document.documentElement.style.backgroundColor = color;
  document.querySelector('meta[name="theme-color"]')?.setAttribute('content', color);
}
