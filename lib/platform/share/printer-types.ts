/** Puts a page of HTML on paper of size A4. A dialog that is dismissed is no failure. */
export interface Printer {
  /** Opens the print dialog. */
  print(html: string): Promise<void>;
  /** Opens the share sheet with a PDF of that `name`, its ending included. */
  sharePdf(html: string, file: { name: string; title: string }): Promise<void>;
}
