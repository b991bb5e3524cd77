import { Directory, File, Paths } from 'expo-file-system';

/** Where the picker's library has the camera write. */
const folder = new Directory(Paths.cache, 'ImagePicker');

/** Among what no backup takes along, as little as the photo. */
const note = new File(Paths.cache, 'camera-trip.json');

/** Keeps a text in case Android ends the app while the camera is open. */
export function leaveNote(text: string): void {
  note.writeSync(text);
}

/** The text that was left, once. */
export function takeNote(): string | null {
  if (!note.exists) return null;
  const text = note.textSync();
  note.delete();
  return text;
}

/**
 * The photo that the camera has stored since a time. If Android has ended the app meanwhile, only the file is left: React
 * Native drops the camera's answer, which comes before it is ready.
 */
export function photoTakenSince(time: number): string | null {
  if (!folder.exists) return null;
  const photo = folder
    .list()
    .find((file) => file instanceof File && file.size > 0 && (file.modificationTime ?? 0) >= time);
  return photo?.uri ?? null;
}
