/*
 * Maps the name of each gallery page to its element; the contents list is built from the keys, and
 * the route looks up its `page` parameter among them.
 */
import type { ReactNode } from 'react';

import { ButtonsPage } from './buttons-page';
import { BackdropsPage, MotionPage, OrnamentsPage, StickersPage } from './card-pages';
import { ChoicesPage } from './choices-page';
import { DrawingsPage } from './drawings-page';
import { FieldsPage } from './fields-page';
import { FoodsPage } from './foods-page';
import { ModalPage } from './modal-page';
import { PhotoCardsPage, PrintsPage } from './photo-pages';
import { ReadOnlyPage, SheetPage } from './sheet-pages';
import { TextPage } from './text-page';
import { TimesPage } from './times-page';
import { ToastsPage } from './toasts-page';
import { WaitingPage } from './waiting-page';
import { WizardPage } from './wizard-page';

/**
 * A key is at once the link's title and its address, so renaming one breaks saved links. The
 * elements are made at load, but a page's component runs only once its element is rendered.
 * `PhotoCardsPage` appears under three keys, one per format.
 */
export const PAGES: Record<string, ReactNode> = {
  text: <TextPage />,
  buttons: <ButtonsPage />,
  drawings: <DrawingsPage />,
  foods: <FoodsPage />,
  waiting: <WaitingPage />,
  fields: <FieldsPage />,
  times: <TimesPage />,
  choices: <ChoicesPage />,
  sheet: <SheetPage />,
  readOnly: <ReadOnlyPage />,
  modal: <ModalPage />,
  wizard: <WizardPage />,
  toasts: <ToastsPage />,
  backdrops: <BackdropsPage />,
  stickers: <StickersPage />,
  ornaments: <OrnamentsPage />,
  motion: <MotionPage />,
  prints: <PrintsPage />,
  photoCards: <PhotoCardsPage format="portrait" />,
  wideCards: <PhotoCardsPage format="wide" />,
  tallCards: <PhotoCardsPage format="tall" />,
};
