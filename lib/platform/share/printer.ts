/*
 * Printing goes straight to the dialog; sharing writes a PDF first and hands that file on.
 */
import { File, Paths } from 'expo-file-system';
import { printAsync, printToFileAsync } from 'expo-print';

import type { Printer } from './printer-types';
import { shareFile } from './share-file';

/** In points. Left to itself the library takes US Letter. */
const A4 = { width: 595, height: 842 };

export const printer: Printer = {
  print: (html) => printAsync({ html, ...A4 }),

  async sharePdf(html, { name, title }) {
    const rendered = await printToFileAsync({ html, ...A4 });
    const file = new File(Paths.cache, name);
    // Moved to the very address that `shareFile` works out from the name, so that it makes no
    // second copy.
    await new File(rendered.uri).move(file, { overwrite: true });
    await shareFile({ uri: file.uri, name, title, mimeType: 'application/pdf', uti: 'com.adobe.pdf' });
  },
};
