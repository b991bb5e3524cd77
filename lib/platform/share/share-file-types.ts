export type SharedFile = ({ text: string } | { uri: string }) & {
  /** What the receiver gets it as, with its ending. */
  name: string;
  mimeType: string;
  /** Apple's name for the type. */
  uti?: string;
  /** Of the share sheet; the file's name, unless given. */
  title?: string;
};

/** Hands a text, or a copy of the file at `uri`, to another app. A share sheet that is dismissed is no failure. */
export type ShareFile = (file: SharedFile) => Promise<void>;
