/*
 * Maps the app's own icon names to line drawings, most of them from Lucide and a few from
 * own-drawings. Each Lucide icon is imported from its own path, so the bundle need not take in the
 * whole library. The names say what an icon is used for, so several may share a drawing: firsts
 * and star are both Star, contraction and timer both Timer, and one can get a new drawing without
 * touching the other. The keys named after kinds of entries must stay, since entryIconName returns
 * such a kind as the icon name.
 */
import Activity from 'lucide-react-native/icons/activity';
import Apple from 'lucide-react-native/icons/apple';
import Award from 'lucide-react-native/icons/award';
import Baby from 'lucide-react-native/icons/baby';
import Ban from 'lucide-react-native/icons/ban';
import Banana from 'lucide-react-native/icons/banana';
import Bath from 'lucide-react-native/icons/bath';
import BatteryExclamationPoint from 'lucide-react-native/icons/battery-exclamation-point';
import Bean from 'lucide-react-native/icons/bean';
import BellRing from 'lucide-react-native/icons/bell-ring';
import BookOpen from 'lucide-react-native/icons/book-open';
import Brain from 'lucide-react-native/icons/brain';
import Briefcase from 'lucide-react-native/icons/briefcase';
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import CalendarHeart from 'lucide-react-native/icons/calendar-heart';
import Camera from 'lucide-react-native/icons/camera';
import Captions from 'lucide-react-native/icons/captions';
import Car from 'lucide-react-native/icons/car';
import Carrot from 'lucide-react-native/icons/carrot';
import ChartLine from 'lucide-react-native/icons/chart-line';
import Check from 'lucide-react-native/icons/check';
import Cherry from 'lucide-react-native/icons/cherry';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleDot from 'lucide-react-native/icons/circle-dot';
import Citrus from 'lucide-react-native/icons/citrus';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import CloudRain from 'lucide-react-native/icons/cloud-rain';
import Crown from 'lucide-react-native/icons/crown';
import Download from 'lucide-react-native/icons/download';
import Droplet from 'lucide-react-native/icons/droplet';
import Droplets from 'lucide-react-native/icons/droplets';
import Dumbbell from 'lucide-react-native/icons/dumbbell';
import EighthNotes from 'lucide-react-native/icons/eighth-notes';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import FaceExpressionless from 'lucide-react-native/icons/face-expressionless';
import FaceNeutral from 'lucide-react-native/icons/face-neutral';
import FaceSlightlyFrowning from 'lucide-react-native/icons/face-slightly-frowning';
import FaceSlightlySmiling from 'lucide-react-native/icons/face-slightly-smiling';
import FileText from 'lucide-react-native/icons/file-text';
import Flag from 'lucide-react-native/icons/flag';
import Flame from 'lucide-react-native/icons/flame';
import Flower2 from 'lucide-react-native/icons/flower-2';
import Footprints from 'lucide-react-native/icons/footprints';
import Frame from 'lucide-react-native/icons/frame';
import Gift from 'lucide-react-native/icons/gift';
import Grape from 'lucide-react-native/icons/grape';
import GripVertical from 'lucide-react-native/icons/grip-vertical';
import Hand from 'lucide-react-native/icons/hand';
import HandHeart from 'lucide-react-native/icons/hand-heart';
import Heart from 'lucide-react-native/icons/heart';
import HeartHandshake from 'lucide-react-native/icons/heart-handshake';
import HeartPulse from 'lucide-react-native/icons/heart-pulse';
import House from 'lucide-react-native/icons/house';
import IdCard from 'lucide-react-native/icons/id-card';
import Image from 'lucide-react-native/icons/image';
import Images from 'lucide-react-native/icons/images';
import Info from 'lucide-react-native/icons/info';
import Languages from 'lucide-react-native/icons/languages';
import LayersArrowDown from 'lucide-react-native/icons/layers-arrow-down';
import LayersArrowUp from 'lucide-react-native/icons/layers-arrow-up';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import LayoutTemplate from 'lucide-react-native/icons/layout-template';
import LeafyGreen from 'lucide-react-native/icons/leafy-green';
import List from 'lucide-react-native/icons/list';
import Lock from 'lucide-react-native/icons/lock';
import LogOut from 'lucide-react-native/icons/log-out';
import Luggage from 'lucide-react-native/icons/luggage';
import MailCheck from 'lucide-react-native/icons/mail-check';
import Minus from 'lucide-react-native/icons/minus';
import Moon from 'lucide-react-native/icons/moon';
import Nut from 'lucide-react-native/icons/nut';
import PaintBucket from 'lucide-react-native/icons/paint-bucket';
import Palette from 'lucide-react-native/icons/palette';
import Paperclip from 'lucide-react-native/icons/paperclip';
import PartyPopper from 'lucide-react-native/icons/party-popper';
import Pause from 'lucide-react-native/icons/pause';
import Pencil from 'lucide-react-native/icons/pencil';
import PersonArmsSpread from 'lucide-react-native/icons/person-arms-spread';
import PersonCycling from 'lucide-react-native/icons/person-cycling';
import Phone from 'lucide-react-native/icons/phone';
import Pill from 'lucide-react-native/icons/pill';
import Pin from 'lucide-react-native/icons/pin';
import Play from 'lucide-react-native/icons/play';
import Plus from 'lucide-react-native/icons/plus';
import Proportions from 'lucide-react-native/icons/proportions';
import Redo2 from 'lucide-react-native/icons/redo-2';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import Ruler from 'lucide-react-native/icons/ruler';
import Salad from 'lucide-react-native/icons/salad';
import Save from 'lucide-react-native/icons/save';
import Scale from 'lucide-react-native/icons/scale';
import Scaling from 'lucide-react-native/icons/scaling';
import Scissors from 'lucide-react-native/icons/scissors';
import Search from 'lucide-react-native/icons/search';
import Settings from 'lucide-react-native/icons/settings';
import Shapes from 'lucide-react-native/icons/shapes';
import Share2 from 'lucide-react-native/icons/share-2';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Shirt from 'lucide-react-native/icons/shirt';
import ShoppingBag from 'lucide-react-native/icons/shopping-bag';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import Sparkles from 'lucide-react-native/icons/sparkles';
import Sprout from 'lucide-react-native/icons/sprout';
import Stamp from 'lucide-react-native/icons/stamp';
import Star from 'lucide-react-native/icons/star';
import Stethoscope from 'lucide-react-native/icons/stethoscope';
import Sticker from 'lucide-react-native/icons/sticker';
import Sun from 'lucide-react-native/icons/sun';
import SunMedium from 'lucide-react-native/icons/sun-medium';
import Syringe from 'lucide-react-native/icons/syringe';
import Tag from 'lucide-react-native/icons/tag';
import Thermometer from 'lucide-react-native/icons/thermometer';
import ThumbsDown from 'lucide-react-native/icons/thumbs-down';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import Timer from 'lucide-react-native/icons/timer';
import Tornado from 'lucide-react-native/icons/tornado';
import ToyBrick from 'lucide-react-native/icons/toy-brick';
import Trash from 'lucide-react-native/icons/trash';
import TriangleExclamationPoint from 'lucide-react-native/icons/triangle-exclamation-point';
import Trophy from 'lucide-react-native/icons/trophy';
import Type from 'lucide-react-native/icons/type';
import Undo2 from 'lucide-react-native/icons/undo-2';
import Users from 'lucide-react-native/icons/users';
import Utensils from 'lucide-react-native/icons/utensils';
import Video from 'lucide-react-native/icons/video';
import Volume1 from 'lucide-react-native/icons/volume-1';
import Volume2 from 'lucide-react-native/icons/volume-2';
import Wallpaper from 'lucide-react-native/icons/wallpaper';
import WavesHorizontal from 'lucide-react-native/icons/waves-horizontal';
import WavesLadder from 'lucide-react-native/icons/waves-ladder';
import Wheat from 'lucide-react-native/icons/wheat';
import Wind from 'lucide-react-native/icons/wind';
import X from 'lucide-react-native/icons/x';

import type { Drawing } from './drawing';
import { Bottle, BreastPump, Nursing, Tooth, TummyTime } from './own-drawings';

/** The drawing of each icon. Every kind of entry is an icon too. */
export const ICONS = {
  sleep: Moon,
  feed: Bottle,
  diaper: Droplet,
  pump: BreastPump,
  nursing: Nursing,
  routine: Bath,
  firsts: Star,
  growth: Ruler,
  health: Stethoscope,
  plus: Plus,
  more: Ellipsis,
  logout: LogOut,
  sparkles: Sparkles,
  star: Star,
  flame: Flame,
  grip: GripVertical,
  home: House,
  history: CalendarDays,
  trends: ChartLine,
  account: HeartHandshake,
  idCard: IdCard,
  format: Proportions,
  phrase: Type,
  heart: Heart,
  filter: SlidersHorizontal,
  smile: FaceSlightlySmiling,
  meh: FaceNeutral,
  frown: FaceSlightlyFrowning,
  annoyed: FaceExpressionless,
  shirt: Shirt,
  car: Car,
  bath: Bath,
  phone: Phone,
  briefcase: Briefcase,
  pulse: Activity,
  breath: Wind,
  people: Users,
  check: Check,
  close: X,
  minus: Minus,
  pause: Pause,
  play: Play,
  video: Video,
  poop: Tornado,
  dry: Sun,
  chevronRight: ChevronRight,
  chevronLeft: ChevronLeft,
  chevronDown: ChevronDown,
  chevronUp: ChevronUp,
  layerUp: LayersArrowUp,
  layerDown: LayersArrowDown,
  baby: Baby,
  camera: Camera,
  gallery: Images,
  photo: Image,
  food: Carrot,
  meal: Utensils,
  report: FileText,
  download: Download,
  save: Save,
  battery: BatteryExclamationPoint,
  bell: BellRing,
  tooth: Tooth,
  milestone: Footprints,
  sync: RefreshCw,
  share: Share2,
  settings: Settings,
  palette: Palette,
  weight: Scale,
  language: Languages,
  search: Search,
  lock: Lock,
  gift: Gift,
  warning: TriangleExclamationPoint,
  info: Info,
  edit: Pencil,
  trash: Trash,
  eye: Eye,
  eyeOff: EyeOff,
  trophy: Trophy,
  thumbUp: ThumbsUp,
  thumbDown: ThumbsDown,
  shield: ShieldCheck,
  tummy: TummyTime,
  pill: Pill,
  syringe: Syringe,
  story: BookOpen,
  toy: ToyBrick,
  nails: Scissors,
  sprout: Sprout,
  bean: Bean,
  grape: Grape,
  cherry: Cherry,
  apple: Apple,
  citrus: Citrus,
  carrot: Carrot,
  banana: Banana,
  wheat: Wheat,
  salad: Salad,
  leafyGreen: LeafyGreen,
  nut: Nut,
  pregnancy: HeartPulse,
  checklist: ClipboardList,
  dueDate: CalendarHeart,
  exercise: Dumbbell,
  contraction: Timer,
  hospitalBag: Luggage,
  shopping: ShoppingBag,
  partner: HandHeart,
  born: PartyPopper,
  bike: PersonCycling,
  pool: WavesLadder,
  yoga: Flower2,
  standing: PersonArmsSpread,
  pelvic: CircleDot,
  music: EighthNotes,
  volumeLow: Volume1,
  sway: Wind,
  pinned: Pin,
  volumeHigh: Volume2,
  timer: Timer,
  bleeding: Droplets,
  waters: WavesHorizontal,
  headache: Brain,
  fever: Thermometer,
  itching: Hand,
  viewGrid: LayoutGrid,
  viewList: List,
  shapes: Shapes,
  crown: Crown,
  rain: CloudRain,
  ban: Ban,
  reset: RotateCcw,
  undo: Undo2,
  redo: Redo2,
  badge: Award,
  tag: Tag,
  tilt: RotateCw,
  resize: Scaling,
  holder: Paperclip,
  frame: Frame,
  paint: PaintBucket,
  flag: Flag,
  sticker: Sticker,
  captions: Captions,
  template: LayoutTemplate,
  stamp: Stamp,
  rays: SunMedium,
  wallpaper: Wallpaper,
  mail: MailCheck,
} as const satisfies Record<string, Drawing>;

/**
 * Derived from the keys of the table, so a new icon is added there alone, and renaming or removing
 * one fails the type check wherever the old name is still written, as in the routine icons of
 * entryIconName. This works because satisfies checks that each value is a Drawing yet keeps the
 * exact keys. Annotating the table as a Record<string, Drawing> instead would widen this type to
 * string, and a misspelt name would no longer be caught.
 */
export type IconName = keyof typeof ICONS;
