import { type Href, useGlobalSearchParams, useLocalSearchParams, usePathname } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { Image } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { DAY, MINUTE } from '@/data/time/dates';
import { BUILD } from '@/platform/app/build-settings';
import { updateClient } from '@/platform/app/update-client';
import { leaveNote, photoTakenSince, takeNote } from '@/platform/files/camera-files';
import type { PickedImage } from '@/platform/files/photo-picker';
import { useScreenFocus } from '@/platform/screen/screen-focus';
import { profileInFront } from '@/ui/frame/screen-profile';
import { openScreen } from '@/ui/kit/open-screen';

import { fromKeptJson, toKeptJson } from './kept-json';

/** By name. */
export type Kept = Record<string, unknown>;

interface Place {
  pathname: string;
  params: Record<string, string | string[]>;
}

interface Trip {
  from: Place;
  at: number;
  program: string;
  kept: Kept;
}

interface KeptField {
  name: string;
  value: unknown;
  isFocused(): boolean;
}

/** An update may come in while the camera is open, and its forms may hold other things. */
const runningProgram = () => `${BUILD.version} ${updateClient?.running}`;

/** Without a photo. Android keeps the screens of an app that was left for as long. */
const PATIENCE = 30 * MINUTE;

/** Of every open screen. */
const fields = new Set<KeptField>();
/** The open screen, for whoever leaves it. */
let place: Place | null = null;
/** Those that will still answer. */
const openCameras = new Set<symbol>();
/**
 * What was in the form that had to be opened again, and the photo. Only the screen with the same `returned` in its
 * address gets it, and only once.
 */
let broughtBack: { returned: string; photo: PickedImage | null; kept: Kept } | null = null;

function forgetBroughtBack() {
  broughtBack = null;
}

/**
 * `useState` for what a user would miss if the phone ended the app while the camera is open. No two of a screen have the
 * same name.
 */
export function useKeptState<Value>(name: string, open: () => Value) {
  const { returned } = useLocalSearchParams<{ returned?: string }>();
  const { isFocused } = useScreenFocus();
  const state = useState(() => {
    const kept = broughtBack?.returned === returned ? broughtBack?.kept : undefined;
    return kept && name in kept ? (kept[name] as Value) : open();
  });
  const [value] = state;

  useEffect(() => {
    const field = { name, value, isFocused };
    fields.add(field);
    return () => void fields.delete(field);
  }, [name, value, isFocused]);

  return state;
}

/** For `takePhotoHere`, which brings the camera: every start reads this file, and none needs that. */
export async function onCameraTrip<Photos>(takePhoto: () => Promise<Photos>, also: Kept): Promise<Photos> {
  remember(also);
  const camera = Symbol('camera');
  openCameras.add(camera);
  try {
    return await takePhoto();
  } finally {
    openCameras.delete(camera);
    // The second half of a double press comes back at once.
    if (openCameras.size === 0) takeNote();
  }
}

function remember(also: Kept) {
  if (!place) return;
  const kept = { ...also };
  for (const { name, value, isFocused } of fields) if (isFocused()) kept[name] = value;
  const baby = profileInFront();
  const from = baby ? { ...place, params: { ...place.params, baby } } : place;
  const trip: Trip = { from, at: Date.now(), program: runningProgram(), kept };
  try {
    leaveNote(toKeptJson(trip));
  } catch (error) {
    console.warn('[photos] the form would be lost', error);
  }
}

/** Gives the screen that was left for the camera the photo that was taken, if the app was ended meanwhile. */
export function usePhotoReturn<Also extends Kept>(
  take: (photo: PickedImage, also: Partial<Also>) => void,
): void {
  const { returned } = useLocalSearchParams<{ returned?: string }>();
  const takeOnce = useEffectEvent(() => {
    if (!broughtBack || broughtBack.returned !== returned) return;
    const { photo, kept } = broughtBack;
    forgetBroughtBack();
    if (photo) take(photo, kept as Partial<Also>);
  });
  useEffect(() => takeOnce(), []);
}

/** Opens the screen again that was left for the camera, if the app was ended meanwhile. Mounted once. */
export function CameraReturn() {
  const pathname = usePathname();
  const params = useGlobalSearchParams<{ returned?: string }>();
  const { loading } = useData();
  useEffect(() => {
    place = { pathname, params };
  });

  const comeBack = useEffectEvent(async () => {
    // Where Android has ended only the screens, and not the program, the camera's answer never comes.
    openCameras.clear();
    const note = takeNote();
    if (!note) return;
    const { from, at, program, kept } = fromKeptJson(note) as Trip;
    const photo = await readPhoto(photoTakenSince(at));
    if (Date.now() - at > (photo ? DAY : PATIENCE)) return;
    const returned = String(at);
    broughtBack = { returned, photo, kept: program === runningProgram() ? kept : {} };
    openScreen({ pathname: from.pathname, params: { ...from.params, returned } } as Href);
  });
  useEffect(() => {
    if (!loading) void comeBack().catch((error) => console.warn('[photos] the form is lost', error));
  }, [loading]);

  // What a screen hasn't taken by the time that it is left is for no other.
  useEffect(() => (params.returned ? forgetBroughtBack : undefined), [params.returned]);

  return null;
}

async function readPhoto(uri: string | null): Promise<PickedImage | null> {
  if (!uri) return null;
  try {
    return { uri, ...(await Image.getSize(uri)) };
  } catch (error) {
    console.warn('[photos] the photo is lost', error);
    return null;
  }
}
