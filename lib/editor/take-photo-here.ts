import { takePhoto } from '@/platform/files/photo-picker';

import { type Kept, onCameraTrip } from './camera-trip';

/** `takePhoto` for a screen that has to stand again afterwards, with its kept states and what is given here. */
export const takePhotoHere = (also: Kept = {}) => onCameraTrip(takePhoto, also);
