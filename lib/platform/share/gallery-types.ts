interface GalleryFile {
  uri: string;
  kind: 'image' | 'video';
  /** With its ending. A phone's gallery goes by the address instead. */
  name: string;
}

/** Whether it was allowed. Asks for the right to add to the gallery, never for the right to look into it. */
export type SaveToGallery = (file: GalleryFile) => Promise<boolean>;
