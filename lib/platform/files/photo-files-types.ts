export interface PhotoFiles {
  /** Copies a picked image into the app's photo folder and gives its name there. */
  storePhoto(source: string): Promise<string>;
  /** Fetches an image into the photo folder under this new name, whole or not at all. */
  downloadPhoto(url: string, name: string): Promise<void>;
  hasPhotoFile(name: string): Promise<boolean>;
  /** None when the file is gone. */
  readPhotoFile(name: string): Promise<ArrayBuffer | null>;
  /** An address that an image view can show; a name that is an address already stays as it is. */
  photoUri(name: string): string;
  /** Never fails. */
  removePhotoFile(name: string): Promise<void>;
}
