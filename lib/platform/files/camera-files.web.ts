/** A browser leaves the page alone while it takes a photo. */
export function photoTakenSince(_time: number): string | null {
  return null;
}

export function leaveNote(_text: string): void {}

export function takeNote(): string | null {
  return null;
}
