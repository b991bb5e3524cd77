/*
 * Opens the photo studio for the subject that `entry` and `photo` in the address select, once that
 * subject and the remembered look are both there.
 */
import { useLocalSearchParams } from 'expo-router';

import { PHOTO_RULES } from '@/photos/studio/photo-designs';
import { PhotoStudio } from '@/photos/studio/photo-studio';
import { useSubject } from '@/photos/studio/use-subject';
import { useRememberedLook } from '@/studio/frame/use-studio';
import { CloseMissing } from '@/ui/frame/close-missing';

export default function SharePhotoScreen() {
  const { entry, photo, auto } = useLocalSearchParams<{ entry?: string; photo?: string; auto?: string }>();
  const subject = useSubject(entry, photo);
  const first = useRememberedLook(PHOTO_RULES);

  // Null has to be caught first, since the falsy check after it would turn it into a blank screen.
  if (subject === null) return <CloseMissing />;
  if (!subject || !first) return null;
  return <PhotoStudio subject={subject} first={first} shareAtOnce={auto === '1'} />;
}
