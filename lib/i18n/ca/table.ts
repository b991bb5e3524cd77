import activities from './activities.json';
import activity from './activity.json';
import album from './album.json';
import app from './app.json';
import appointment from './appointment.json';
import babies from './babies.json';
import baby from './baby.json';
import battery from './battery.json';
import celebrate from './celebrate.json';
import checkups from './checkups.json';
import common from './common.json';
import dayCard from './dayCard.json';
import dental from './dental.json';
import diaper from './diaper.json';
import discover from './discover.json';
import empty from './empty.json';
import entry from './entry.json';
import feed from './feed.json';
import firsts from './firsts.json';
import food from './food.json';
import growth from './growth.json';
import health from './health.json';
import history from './history.json';
import home from './home.json';
import homeBlocks from './homeBlocks.json';
import importTexts from './import.json';
import invites from './invites.json';
import medical from './medical.json';
import medicines from './medicines.json';
import milestones from './milestones.json';
import monthly from './monthly.json';
import mosaic from './mosaic.json';
import nextSleep from './nextSleep.json';
import notifications from './notifications.json';
import onboarding from './onboarding.json';
import photos from './photos.json';
import picker from './picker.json';
import plan from './plan.json';
import play from './play.json';
import { pregnancy } from './pregnancy/table';
import preview from './preview.json';
import privacy from './privacy.json';
import pump from './pump.json';
import quickLog from './quickLog.json';
import reminders from './reminders.json';
import report from './report.json';
import routine from './routine.json';
import settings from './settings.json';
import settingsGroups from './settingsGroups.json';
import share from './share.json';
import sleep from './sleep.json';
import solids from './solids.json';
import sounds from './sounds.json';
import sources from './sources.json';
import start from './start.json';
import stash from './stash.json';
import storage from './storage.json';
import sync from './sync.json';
import tabs from './tabs.json';
import teeth from './teeth.json';
import terms from './terms.json';
import time from './time.json';
import tips from './tips.json';
import trends from './trends.json';
import twins from './twins.json';
import units from './units.json';
import update from './update.json';
import welcome from './welcome.json';
import widget from './widget.json';

export const ca = {
  activities,
  activity,
  album,
  app,
  appointment,
  babies,
  baby,
  battery,
  celebrate,
  checkups,
  common,
  dayCard,
  dental,
  diaper,
  discover,
  empty,
  entry,
  feed,
  firsts,
  food,
  growth,
  health: { ...health, medicines },
  history,
  home,
  homeBlocks,
  import: importTexts,
  invites,
  medical,
  milestones,
  monthly,
  mosaic,
  nextSleep,
  notifications,
  onboarding,
  photos,
  picker,
  plan,
  play,
  pregnancy,
  preview,
  privacy,
  pump,
  quickLog,
  reminders,
  report,
  routine,
  settings,
  settingsGroups,
  share,
  sleep,
  solids,
  sounds,
  sources,
  start,
  stash,
  storage,
  sync,
  tabs,
  teeth,
  terms,
  time,
  tips,
  trends,
  twins,
  units,
  update,
  welcome,
  widget,
};
