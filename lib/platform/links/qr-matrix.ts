import { encode } from 'uqr';

/** The rows of the text's QR code, true for dark, without the quiet zone around it. */
export function qrMatrix(text: string): boolean[][] {
  return encode(text, { ecc: 'M', border: 0 }).data;
}
