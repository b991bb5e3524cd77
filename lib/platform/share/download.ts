/** Browsers only. */

/** A download reads its address some time after the click, and a toast may still offer to share the file. */
const ADDRESS_LIFE = 60_000;

/** An address for content that is to be downloaded or shared right away. */
export function temporaryAddress(content: Blob): string {
  const address = URL.createObjectURL(content);
  setTimeout(() => URL.revokeObjectURL(address), ADDRESS_LIFE);
  return address;
}

export function download(address: string, name: string): void {
  Object.assign(document.createElement('a'), { href: address, download: name }).click();
}
