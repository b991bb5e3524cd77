/*
 * Makes a report into HTML and hands it to the printer module to share as a PDF.
 */
import { printer } from '@/platform/share/printer';

import type { ReportDoc } from './report-doc';
import { reportHtml } from './report-html';

/** `name` comes with its ending. */
export function sharePdf(name: string, doc: ReportDoc): Promise<void> {
  return printer.sharePdf(reportHtml(doc), { name, title: doc.title });
}
