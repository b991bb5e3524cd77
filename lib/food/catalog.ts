/*
 * Holds the built-in foods as one constant table, with the facts that age, allergen and choking
 * rules need. The rows are checked against CatalogFood but keep their literal types, so the union
 * of keys is read off the table itself and can't drift from it. Other code gets the same rows as
 * CATALOG, under the wider type in which the optional fields can be read on any food. Nothing is
 * computed or changed at run time, and the order of the rows carries meaning. CHOKING_NOTES stands
 * beside the table because a note can tell of choking where the row itself has no mark.
 */
import type { Allergen } from '@/settings/allergen-order';

/** In display order. "avoid" holds what is best kept away until a high age. */
export const FOOD_CATEGORIES = [
  'fruit',
  'vegetable',
  'grain',
  'legume',
  'meat',
  'fish',
  'egg',
  'dairy',
  'nuts',
  'fats',
  'herbs',
  'avoid',
] as const;

/**
 * Read off the list above, so a category added there is at once allowed in the table. It also
 * needs a name under food.categories, which CategorySection looks up by this very word. A category
 * is a heading and not a rule: swordfish stands under "fish" although its age is 120 months, while
 * honey stands under "avoid" with 12. Whoever wants to know whether a baby may eat something has
 * to compare minMonths, since leaving out "avoid" would still let through the four fish for 120
 * months, borage for 36 and whole nuts for 60.
 */
export type FoodCategory = (typeof FOOD_CATEGORIES)[number];

/**
 * Each name is also the end of a translation key, as in food.notes.smash, so a new one needs its
 * text too. A misspelt note in the table doesn't compile. The order here means nothing, unlike the
 * order within a food's notes. If the English text of a new note speaks of choking, the catalog's
 * test demands that every food with that note is marked as a hazard once the items are built. Not
 * every note on preparing does so by itself: "grateOrCook" is on apple, which has a mark of its
 * own, and on pear, which has none, and it isn't among CHOKING_NOTES.
 */
export type FoodNote =
  | 'grateOrCook'
  | 'removePits'
  | 'fibrousSmall'
  | 'quarterLengthwise'
  | 'smash'
  | 'smallAmounts'
  | 'cookSoft'
  | 'limitNitrates'
  | 'nitrateStorage'
  | 'cookWell'
  | 'riceVariety'
  | 'checkGluten'
  | 'glutenSmallStart'
  | 'noAddedSalt'
  | 'removeBones'
  | 'cannedLowSalt'
  | 'moderateTuna'
  | 'cadmiumHeads'
  | 'highMercury'
  | 'notAsDrink'
  | 'noAddedSugar'
  | 'pasteurized'
  | 'thinSpread'
  | 'groundOnly'
  | 'botulism'
  | 'wholeFruitBetter'
  | 'limitProcessed'
  | 'sausageLengthwise'
  | 'leadGame'
  | 'iodineSeaweed'
  | 'rawMilkListeria'
  | 'arsenic';

/** How many different foods the variety bar counts towards. */
export const VARIETY_GOAL = 100;

/**
 * The type parameter breaks a circle: CatalogKey is read off the table, so the table can't be
 * checked against a type that already needs CatalogKey. It is checked with plain string keys, and
 * everyone else gets the exact keys by default. Plain strings can't reveal a key used twice, so
 * the test counts 166 different ones. A new row therefore means new totals there as well: another
 * vegetable for 6 months raises the keys to 167, the vegetables to 33 and the foods for that age
 * to 136. A food that a family adds is no CatalogFood; its id follows "custom:" in a screen's
 * parameters.
 */
export interface CatalogFood<Key extends string = CatalogKey> {
  /** Stored in meals and plans, on other phones too: once shipped, it names the same food for good. */
  key: Key;
  /**
   * Each food has exactly one, even where two would fit. It says nothing certain about allergens:
   * shrimp is under "fish" but holds crustaceans, mussels hold molluscs, hummus is a legume with
   * sesame, and butter is under "fats" with milk. An allergen must therefore be read from its own
   * fields and never be concluded from the category. The same word can also have three meanings:
   * "egg" is a key, a category and an allergen, and "fish" is too. The compiler can't tell such
   * strings apart where the types overlap, so code that passes them on has to keep track of which
   * one it holds.
   */
  category: FoodCategory;
  /**
   * In whole months, to be held against an age from babyAgeMonths, which counts from the corrected
   * birth date for a preterm baby. Born on 1 July 2025 after 36 weeks, a baby reaches the 6 of
   * banana on 29 January 2026 and not on the 1st. The food is ready from the very day on which
   * that month is completed. No row has less than 6, the age at which solid food starts, and the
   * highest is 216, which is 18 years. One food can have several rows by its use: cow's milk has 9
   * for cooking and 12 as a drink.
   */
  minMonths: number;
  /** By which it is introduced. */
  allergen?: Allergen;
  /** What else is nearly always in it. */
  alsoHolds?: readonly Allergen[];
  /**
   * Set to true on 19 foods and left out on all others, so it reads as undefined there and not as
   * false. A missing mark doesn't mean that there is no hazard: peanut butter has none but has the
   * note "thinSpread", one of CHOKING_NOTES, so both must be looked at. The reverse happens too:
   * whole nuts and popcorn are marked but have no notes, and whoever quotes the first note has to
   * cope with there being none. Where there are several, the first counts: for broad beans that is
   * "cookSoft", for grapes "quarterLengthwise".
   */
  choking?: boolean;
  /** A choking warning quotes the first. */
  notes?: readonly FoodNote[];
}

// prettier-ignore
const FOODS = [
  { key: 'banana', category: 'fruit', minMonths: 6 },
  { key: 'apple', category: 'fruit', minMonths: 6, choking: true, notes: ['grateOrCook'] },
  { key: 'pear', category: 'fruit', minMonths: 6, notes: ['grateOrCook'] },
  { key: 'avocado', category: 'fruit', minMonths: 6 },
  { key: 'mango', category: 'fruit', minMonths: 6 },
  { key: 'peach', category: 'fruit', minMonths: 6 },
  { key: 'apricot', category: 'fruit', minMonths: 6, notes: ['removePits'] },
  { key: 'plum', category: 'fruit', minMonths: 6, notes: ['removePits'] },
  { key: 'orange', category: 'fruit', minMonths: 6 },
  { key: 'strawberry', category: 'fruit', minMonths: 6 },
  { key: 'melon', category: 'fruit', minMonths: 6 },
  { key: 'watermelon', category: 'fruit', minMonths: 6, notes: ['removePits'] },
  { key: 'kiwi', category: 'fruit', minMonths: 6 },
  { key: 'papaya', category: 'fruit', minMonths: 6 },
  { key: 'pineapple', category: 'fruit', minMonths: 6, notes: ['fibrousSmall'] },
  { key: 'fig', category: 'fruit', minMonths: 6 },
  { key: 'grapes', category: 'fruit', minMonths: 6, choking: true, notes: ['quarterLengthwise', 'removePits'] },
  { key: 'blueberries', category: 'fruit', minMonths: 6, choking: true, notes: ['smash'] },
  { key: 'nectarine', category: 'fruit', minMonths: 6, notes: ['removePits'] },
  { key: 'raspberries', category: 'fruit', minMonths: 6, notes: ['smash'] },
  { key: 'mandarin', category: 'fruit', minMonths: 6 },
  { key: 'cherries', category: 'fruit', minMonths: 6, choking: true, notes: ['removePits', 'quarterLengthwise'] },
  { key: 'pomegranate', category: 'fruit', minMonths: 6, choking: true, notes: ['smash'] },
  { key: 'persimmon', category: 'fruit', minMonths: 6 },
  { key: 'lemon', category: 'fruit', minMonths: 6, notes: ['smallAmounts'] },
  { key: 'coconut', category: 'fruit', minMonths: 6, notes: ['grateOrCook'] },
  { key: 'loquat', category: 'fruit', minMonths: 6, notes: ['removePits'] },
  { key: 'custardApple', category: 'fruit', minMonths: 6, notes: ['removePits'] },

  { key: 'carrot', category: 'vegetable', minMonths: 6, choking: true, notes: ['grateOrCook'] },
  { key: 'pumpkin', category: 'vegetable', minMonths: 6 },
  { key: 'zucchini', category: 'vegetable', minMonths: 6 },
  { key: 'sweetPotato', category: 'vegetable', minMonths: 6 },
  { key: 'potato', category: 'vegetable', minMonths: 6 },
  { key: 'broccoli', category: 'vegetable', minMonths: 6, notes: ['cookSoft'] },
  { key: 'cauliflower', category: 'vegetable', minMonths: 6, notes: ['cookSoft'] },
  { key: 'greenBeans', category: 'vegetable', minMonths: 6, notes: ['cookSoft'] },
  { key: 'peas', category: 'vegetable', minMonths: 6, choking: true, notes: ['smash'] },
  { key: 'leek', category: 'vegetable', minMonths: 6 },
  { key: 'onion', category: 'vegetable', minMonths: 6 },
  { key: 'tomato', category: 'vegetable', minMonths: 6 },
  { key: 'cherryTomato', category: 'vegetable', minMonths: 6, choking: true, notes: ['quarterLengthwise'] },
  { key: 'cucumber', category: 'vegetable', minMonths: 6 },
  { key: 'pepper', category: 'vegetable', minMonths: 6, notes: ['cookSoft'] },
  { key: 'eggplant', category: 'vegetable', minMonths: 6 },
  { key: 'artichoke', category: 'vegetable', minMonths: 6 },
  { key: 'mushroom', category: 'vegetable', minMonths: 6, notes: ['cookSoft'] },
  { key: 'celery', category: 'vegetable', minMonths: 6, allergen: 'celery', choking: true, notes: ['cookSoft'] },
  { key: 'spinach', category: 'vegetable', minMonths: 12, notes: ['limitNitrates', 'nitrateStorage'] },
  { key: 'chard', category: 'vegetable', minMonths: 12, notes: ['limitNitrates', 'nitrateStorage'] },
  { key: 'borage', category: 'vegetable', minMonths: 36, notes: ['nitrateStorage'] },
  { key: 'beet', category: 'vegetable', minMonths: 12, notes: ['limitNitrates'] },
  { key: 'turnip', category: 'vegetable', minMonths: 6, notes: ['cookSoft'] },
  { key: 'parsnip', category: 'vegetable', minMonths: 6, notes: ['cookSoft'] },
  { key: 'cabbage', category: 'vegetable', minMonths: 6, notes: ['cookSoft'] },
  { key: 'asparagus', category: 'vegetable', minMonths: 6, notes: ['cookSoft'] },
  { key: 'lettuce', category: 'vegetable', minMonths: 6 },
  { key: 'broadBeans', category: 'vegetable', minMonths: 6, choking: true, notes: ['cookSoft', 'smash'] },
  { key: 'brusselsSprouts', category: 'vegetable', minMonths: 6, choking: true, notes: ['cookSoft', 'quarterLengthwise'] },
  { key: 'cassava', category: 'vegetable', minMonths: 6, notes: ['cookWell'] },
  { key: 'radish', category: 'vegetable', minMonths: 6, choking: true, notes: ['grateOrCook'] },

  { key: 'rice', category: 'grain', minMonths: 6, notes: ['riceVariety'] },
  { key: 'corn', category: 'grain', minMonths: 6 },
  { key: 'quinoa', category: 'grain', minMonths: 6 },
  { key: 'oats', category: 'grain', minMonths: 6, allergen: 'gluten', notes: ['checkGluten', 'glutenSmallStart'] },
  { key: 'bread', category: 'grain', minMonths: 6, allergen: 'gluten', notes: ['noAddedSalt', 'glutenSmallStart'] },
  { key: 'pasta', category: 'grain', minMonths: 6, allergen: 'gluten', notes: ['glutenSmallStart'] },
  { key: 'couscous', category: 'grain', minMonths: 6, allergen: 'gluten', notes: ['glutenSmallStart'] },
  { key: 'millet', category: 'grain', minMonths: 6 },
  { key: 'buckwheat', category: 'grain', minMonths: 6 },
  { key: 'barley', category: 'grain', minMonths: 6, allergen: 'gluten', notes: ['glutenSmallStart'] },
  { key: 'semolina', category: 'grain', minMonths: 6, allergen: 'gluten', notes: ['glutenSmallStart'] },
  { key: 'rye', category: 'grain', minMonths: 6, allergen: 'gluten', notes: ['glutenSmallStart'] },
  { key: 'spelt', category: 'grain', minMonths: 6, allergen: 'gluten', notes: ['glutenSmallStart'] },
  { key: 'tapioca', category: 'grain', minMonths: 6 },

  { key: 'lentils', category: 'legume', minMonths: 6 },
  { key: 'chickpeas', category: 'legume', minMonths: 6, choking: true, notes: ['smash'] },
  { key: 'beans', category: 'legume', minMonths: 6, choking: true, notes: ['smash'] },
  { key: 'tofu', category: 'legume', minMonths: 6, allergen: 'soy' },
  { key: 'hummus', category: 'legume', minMonths: 6, allergen: 'sesame', notes: ['noAddedSalt'] },
  { key: 'edamame', category: 'legume', minMonths: 6, allergen: 'soy', choking: true, notes: ['cookSoft', 'smash'] },

  { key: 'chicken', category: 'meat', minMonths: 6, notes: ['cookWell'] },
  { key: 'turkey', category: 'meat', minMonths: 6, notes: ['cookWell'] },
  { key: 'beef', category: 'meat', minMonths: 6, notes: ['cookWell'] },
  { key: 'pork', category: 'meat', minMonths: 6, notes: ['cookWell'] },
  { key: 'lamb', category: 'meat', minMonths: 6, notes: ['cookWell'] },
  { key: 'rabbit', category: 'meat', minMonths: 6, notes: ['cookWell', 'removeBones'] },
  { key: 'veal', category: 'meat', minMonths: 6, notes: ['cookWell'] },
  { key: 'mincedMeat', category: 'meat', minMonths: 6, notes: ['cookWell'] },
  { key: 'quail', category: 'meat', minMonths: 6, notes: ['cookWell', 'removeBones'] },
  { key: 'duck', category: 'meat', minMonths: 6, notes: ['cookWell'] },

  { key: 'fish', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'hake', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'cod', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'sole', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'salmon', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'sardine', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'tunaCanned', category: 'fish', minMonths: 12, allergen: 'fish', notes: ['cannedLowSalt', 'moderateTuna'] },
  { key: 'trout', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'mackerel', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'whiting', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'monkfish', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['cookWell'] },
  { key: 'anchovy', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'shrimp', category: 'fish', minMonths: 6, allergen: 'crustaceans', notes: ['cookWell', 'cadmiumHeads'] },
  { key: 'mussels', category: 'fish', minMonths: 6, allergen: 'molluscs', notes: ['cookWell'] },
  { key: 'squid', category: 'fish', minMonths: 6, allergen: 'molluscs', notes: ['cookWell'] },
  { key: 'swordfish', category: 'fish', minMonths: 120, allergen: 'fish', notes: ['highMercury'] },
  { key: 'bluefinTuna', category: 'fish', minMonths: 120, allergen: 'fish', notes: ['highMercury'] },
  { key: 'shark', category: 'fish', minMonths: 120, allergen: 'fish', notes: ['highMercury'] },
  { key: 'pike', category: 'fish', minMonths: 120, allergen: 'fish', notes: ['highMercury'] },
  { key: 'seaBream', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'seaBass', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'megrim', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'horseMackerel', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'pollock', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'redMullet', category: 'fish', minMonths: 6, allergen: 'fish', notes: ['removeBones', 'cookWell'] },
  { key: 'octopus', category: 'fish', minMonths: 6, allergen: 'molluscs', notes: ['cookWell'] },
  { key: 'cuttlefish', category: 'fish', minMonths: 6, allergen: 'molluscs', notes: ['cookWell'] },
  { key: 'clams', category: 'fish', minMonths: 6, allergen: 'molluscs', notes: ['cookWell'] },
  { key: 'crab', category: 'fish', minMonths: 6, allergen: 'crustaceans', notes: ['cookWell', 'cadmiumHeads'] },

  { key: 'egg', category: 'egg', minMonths: 6, allergen: 'egg', notes: ['cookWell'] },

  { key: 'cowMilkCooking', category: 'dairy', minMonths: 9, allergen: 'milk', notes: ['smallAmounts', 'notAsDrink'] },
  { key: 'yogurt', category: 'dairy', minMonths: 9, allergen: 'milk', notes: ['noAddedSugar'] },
  { key: 'cheese', category: 'dairy', minMonths: 9, allergen: 'milk', notes: ['pasteurized', 'smallAmounts'] },
  { key: 'cowMilkDrink', category: 'dairy', minMonths: 12, allergen: 'milk' },
  { key: 'freshCheese', category: 'dairy', minMonths: 9, allergen: 'milk', notes: ['pasteurized', 'smallAmounts'] },
  { key: 'kefir', category: 'dairy', minMonths: 9, allergen: 'milk', notes: ['noAddedSugar'] },
  { key: 'cottageCheese', category: 'dairy', minMonths: 9, allergen: 'milk', notes: ['pasteurized'] },

  { key: 'peanutButter', category: 'nuts', minMonths: 6, allergen: 'peanut', notes: ['thinSpread'] },
  { key: 'groundAlmonds', category: 'nuts', minMonths: 6, allergen: 'treeNuts', notes: ['groundOnly'] },
  { key: 'groundWalnuts', category: 'nuts', minMonths: 6, allergen: 'treeNuts', notes: ['groundOnly'] },
  { key: 'tahini', category: 'nuts', minMonths: 6, allergen: 'sesame', notes: ['thinSpread'] },
  { key: 'wholeNuts', category: 'nuts', minMonths: 60, allergen: 'treeNuts', choking: true },
  { key: 'groundHazelnuts', category: 'nuts', minMonths: 6, allergen: 'treeNuts', notes: ['groundOnly'] },
  { key: 'groundCashews', category: 'nuts', minMonths: 6, allergen: 'treeNuts', notes: ['groundOnly'] },
  { key: 'groundPistachios', category: 'nuts', minMonths: 6, allergen: 'treeNuts', notes: ['groundOnly'] },
  { key: 'chestnut', category: 'nuts', minMonths: 6, choking: true, notes: ['cookSoft', 'smash'] },
  { key: 'sesameSeeds', category: 'nuts', minMonths: 6, allergen: 'sesame', notes: ['groundOnly'] },
  { key: 'chia', category: 'nuts', minMonths: 6, notes: ['smallAmounts'] },
  { key: 'flaxseed', category: 'nuts', minMonths: 6, notes: ['groundOnly'] },
  { key: 'sunflowerSeeds', category: 'nuts', minMonths: 6, notes: ['groundOnly'] },
  { key: 'pumpkinSeeds', category: 'nuts', minMonths: 6, notes: ['groundOnly'] },

  { key: 'oliveOil', category: 'fats', minMonths: 6 },
  { key: 'butter', category: 'fats', minMonths: 6, allergen: 'milk', notes: ['smallAmounts'] },

  { key: 'herbs', category: 'herbs', minMonths: 6 },
  { key: 'garlic', category: 'herbs', minMonths: 6 },
  { key: 'cinnamon', category: 'herbs', minMonths: 6, notes: ['smallAmounts'] },
  { key: 'mustard', category: 'herbs', minMonths: 12, allergen: 'mustard', notes: ['smallAmounts'] },
  { key: 'parsley', category: 'herbs', minMonths: 6 },
  { key: 'oregano', category: 'herbs', minMonths: 6 },
  { key: 'cumin', category: 'herbs', minMonths: 6, notes: ['smallAmounts'] },
  { key: 'paprika', category: 'herbs', minMonths: 6, notes: ['smallAmounts'] },
  { key: 'turmeric', category: 'herbs', minMonths: 6, notes: ['smallAmounts'] },
  { key: 'ginger', category: 'herbs', minMonths: 6, notes: ['smallAmounts'] },

  { key: 'honey', category: 'avoid', minMonths: 12, notes: ['botulism'] },
  { key: 'addedSalt', category: 'avoid', minMonths: 12, notes: ['noAddedSalt'] },
  { key: 'juice', category: 'avoid', minMonths: 12, notes: ['wholeFruitBetter'] },
  { key: 'processedMeat', category: 'avoid', minMonths: 12, choking: true, notes: ['limitProcessed', 'sausageLengthwise'] },
  { key: 'game', category: 'avoid', minMonths: 84, notes: ['leadGame'] },
  { key: 'seaweed', category: 'avoid', minMonths: 216, notes: ['iodineSeaweed'] },
  { key: 'rawMilk', category: 'avoid', minMonths: 60, alsoHolds: ['milk'], notes: ['rawMilkListeria'] },
  { key: 'sugar', category: 'avoid', minMonths: 24, notes: ['noAddedSugar'] },
  { key: 'riceDrink', category: 'avoid', minMonths: 72, notes: ['arsenic'] },
  { key: 'popcorn', category: 'avoid', minMonths: 60, choking: true },
  { key: 'chocolate', category: 'avoid', minMonths: 24, alsoHolds: ['milk'], notes: ['noAddedSugar'] },
  { key: 'pastries', category: 'avoid', minMonths: 24, alsoHolds: ['gluten', 'egg', 'milk'], notes: ['noAddedSugar'] },
  { key: 'softDrinks', category: 'avoid', minMonths: 24, notes: ['noAddedSugar'] },
] as const satisfies readonly CatalogFood<string>[];

/**
 * A union of the literal keys, from 'banana' to 'softDrinks'. It depends on "as const", without
 * which each key would be a mere string, and on "satisfies", since a type annotation on the table
 * would widen the keys in the same way. A new row extends the union by itself. Removing or
 * renaming one makes code that names the old key fail to compile, but the compiler can't see keys
 * already stored in meals and plans. A key read from there is only claimed to be of this type, and
 * a typed food or a family's own one is outside it.
 */
export type CatalogKey = (typeof FOODS)[number]['key'];

/** In display order, which is also the order in which foods are proposed. */
export const CATALOG: readonly CatalogFood[] = FOODS;

/** Their texts tell how a baby could choke on it, and so does every mark of such a food. */
export const CHOKING_NOTES: readonly FoodNote[] = ['quarterLengthwise', 'smash', 'thinSpread', 'groundOnly'];
