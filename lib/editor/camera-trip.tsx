import { type Href, useGlobalSearchParams, usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { Image } from 'react-native';

import { readPreference, writePreference } from '@/data/diary/preferences';
import { photoTakenSince } from '@/platform/files/camera-files';
import { type PickedImage, takePhoto } from '@/platform/files/photo-picker';
import { openScreen } from '@/ui/kit/open-screen';

interface Trip {
  from: Href;
  at: number;
}

const TRIP = 'photos.cameraTrip';

/** The open screen, for whoever leaves it. */
let place: Href | null = null;
/** What a form that is opened again still has to take. */
let broughtBack: PickedImage | null = null;

/** `takePhoto` for a form. Phones with little memory end the app while the camera is open. */
export async function takePhotoForForm(): Promise<PickedImage[] | null> {
  // Not waited for: a browser opens its camera only right after a press.
  if (place) void writePreference(TRIP, { from: place, at: Date.now() } satisfies Trip);
  try {
    return await takePhoto();
  } finally {
    await writePreference(TRIP, null);
  }
}

/** Once. */
export function takeBroughtBack(): PickedImage[] {
  const photos = broughtBack ? [broughtBack] : [];
  broughtBack = null;
  return photos;
}

/** Opens the form again that was left for the camera, if the app was ended meanwhile and there is a photo. Mounted once. */
export function CameraReturn() {
  const pathname = usePathname();
  const params = useGlobalSearchParams();
  useEffect(() => {
    place = { pathname, params } as Href;
  });

  const comeBack = useEffectEvent(async () => {
    const trip = await readPreference<Trip | null>(TRIP, null);
    if (!trip) return;
    await writePreference(TRIP, null);
    const uri = photoTakenSince(trip.at);
    if (!uri) return;
    broughtBack = { uri, ...(await Image.getSize(uri)) };
    openScreen(trip.from);
  });
  useEffect(() => void comeBack().catch((error) => console.warn('[photos] the photo is lost', error)), []);

  return null;
}
