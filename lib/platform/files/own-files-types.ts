/** A folder of the app's own, with copies of files that came from elsewhere. */
export interface OwnFiles {
  /** Copies a file and gives its name here: a random one with this ending. */
  store(source: string, extension: string): Promise<string>;
  /** Fetches a file under this new name. Fails, and keeps nothing, unless all of it came. */
  download(url: string, name: string): Promise<void>;
  has(name: string): Promise<boolean>;
  /** None when there is no such file. */
  read(name: string): Promise<ArrayBuffer | null>;
  /** Where the file can be read; a name that is an address already stays as it is. */
  uri(name: string): string;
  /** Never fails. */
  remove(name: string): Promise<void>;
}
