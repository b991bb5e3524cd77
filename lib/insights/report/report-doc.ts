/** What can be printed: the health report, the pregnancy's, the birth plan. */
export interface ReportDoc<Key extends string = string> {
  title: string;
  subtitle: string;
  sections: ReportSection<Key>[];
  footer: string;
  /** The sections that have content, also those that were left out. */
  available?: Key[];
}

export interface ReportSection<Key extends string = string> {
  key?: Key;
  title: string;
  rows: ReportRow[];
  /** Stands in place of the rows when there are none. */
  empty?: string;
}

export interface ReportRow {
  label: string;
  value: string;
  /** Under the value on the screen, behind it on paper. */
  detail?: string;
}
