/*
 * Holds the words by which a search finds pregnancy foods, as strings parted by spaces. The search
 * in findFoods drops the SMALL_WORDS from what is typed and compares the rest with a food's name
 * and its FOOD_WORDS. It turns to HARMLESS_WORDS at the end, when no food knew all the words and
 * only a "yes" would be shown. The search and the names are folded there but these lists are not,
 * which is why they are written in small letters and without accents. FOOD_WORDS is keyed by the
 * foods' own keys, so a food without an entry doesn't compile.
 */
import type { PregnancyFood } from './pregnancy-foods';

/** What says nothing of a food, unlike "no" and "without". */
export const SMALL_WORDS = (
  'a an and at for in my of on or some the with ' +
  'al con de del el en la las los o para por un una unas unos y ' +
  'amb els i les per unes uns'
).split(' ');

/** What takes nothing from a "Yes". */
export const HARMLESS_WORDS =
  'washed cooked steamed grilled roast roasted baked fresh plain natural skimmed ' +
  'lavadas cocidas asadas vapor horno plancha frescas desnatados ' +
  'rentades cuites bullides forn planxa fresques desnatats';

// What is raw, smoked and cooked goes by the same names: who asks for a cod must meet all that is said of it.
const FISH =
  'fish salmons tuna hake cod sardines anchovies anchovy trout ' +
  'pescados atun merluza bacalao sardinas boquerones trucha peix tonyina lluc bacalla seitons';
/**
 * Shared by the raw and the cooked egg, so that "egg" alone can find both and a second word must
 * part them: of "boiled egg" only the cooked one knows both words. In Catalan "truita" is a trout
 * as well as an omelette; the smoked fish therefore lists it too, and "truita fumada" leads there.
 */
const EGGS = 'eggs omelettes huevos tortillas ous truites';
/**
 * Shared by raw milk, soft cheese and hard cheese: "queso" finds all three, "queso brie" only the
 * soft one, which alone knows the second word. A word put in just one of the three lists narrows
 * the search to that food.
 */
const CHEESES = 'cheeses quesos formatges';
/**
 * Shared by raw milk and yogurt. "A glass of milk" finds both although neither knows "glass",
 * because one known word is enough once no food knows them all. The "no" on raw milk then keeps
 * the list from being withheld.
 */
const MILK = 'milk leche llet';

/**
 * What people type for a food beside its name, in the three languages at once: who cooks in one may read in another.
 * Only what the food's own text answers. Without accents, and only in the plural where that begins like the singular.
 */
export const FOOD_WORDS: Record<PregnancyFood['key'], string> = {
  alcohol:
    'alcohol wines beers cider lager champagne prosecco cava spirits liqueurs liquor gin vodka whisky whiskey rum tequila brandy cocktails sangria vermouth ' +
    'vinos tinto cervezas sidra champan licores ginebra ron conac cocteles cubatas vermut vi vins cervesa cerveses xampany rom conyac',
  rawFish: `${FISH} sashimi sushi poke tartare ceviche cebiche anisakis tartar`,
  bigFish:
    'fish tuna swordfish shark pike marlin dogfish mako mercury ' +
    'pescados atun espada tiburones lucio emperador cazon marrajo tintorera pintarroja mercurio ' +
    'peix tonyina espasa tauro luci caco marraix agullat gatvaire mercuri',
  rawMeat:
    'meat steaks tartare carpaccio burgers hamburgers beef chicken pork lamb toxoplasma toxoplasmosis sausages ' +
    'carne filetes tartar hamburguesas ternera pollo cerdo cordero salchichas carn hamburgueses vedella pollastre porc xai salsitxa salsitxes',
  curedHam:
    'ham bacon meats deli salami chorizo pepperoni prosciutto charcuterie turkey jamones york serrano beicon iberico salchichon fuet longaniza lomo ' +
    'embutidos sobrasada mortadela mortadella fiambres pavo embotits xorico llonganissa llom sobrassada pernil dindi',
  pate: 'pates',
  liver: 'liver foie gras liverwurst higado fetge',
  game: 'venison deer boar hare partridge rabbit quail jabali ciervo liebre perdiz conejo codorniz senglar cervol llebre perdiu conill guatlla',
  rawMilk: `${MILK} ${CHEESES} unpasteurized unpasteurised`,
  softCheese:
    `${CHEESES} brie camembert mozzarella mozarella burrata ricotta feta cottage cream philadelphia goat blue roquefort gorgonzola ` +
    'cabrales requeson cabra azul burgos mato blau',
  hardCheese: `${CHEESES} cheddar parmesan gouda emmental gruyere manchego parmesano curado rallado parmesa ratllat`,
  rawEgg: `${EGGS} mayonnaise mayo aioli mousse tiramisu fried mayonesa mahonesa alioli fritos maionesa allioli ferrats`,
  cookedEgg: `${EGGS} boiled duros durs`,
  smokedFish: `${FISH} ahumados ahumada truita fumats fumada`,
  cookedFish: `${FISH} canned tinned`,
  shellfish:
    'shellfish oysters mussels clams prawns shrimps crabs lobster squid octopus seafood ostras mejillones almejas gambas langostinos cangrejos pulpo sepia calamares mariscos ' +
    'ostra ostres musclos cloissa cloisses gambes pop sipia calamars llagostins crancs mariscs',
  coffee:
    'coffee tea caffeine espresso decaf cola coke chocolate cafes cafeina descafeinado te refrescos xocolata descafeinat',
  herbalTea:
    'tea infusions chamomile camomile tisane ginger peppermint mint fennel licorice liquorice sage senna anise manzanilla tila jengibre menta hinojo regaliz salvia poleo ' +
    'melisa infusiones te camamilla gingebre fonoll regalessia poliol melissa',
  sprouts: 'beansprouts alfalfa brotes germinados brots germinats',
  saladBag:
    'salads lettuce spinach ensaladas lechuga espinacas sandwiches sandvitxos amanides enciam espinacs',
  fruitVeg:
    'fruits vegetables juices apples oranges strawberries frutas verduras zumos manzanas naranjas fresas ' +
    'fruita sucs pomes taronges maduixes',
  yogurt: `${MILK} yogurts yoghurts greek dairy yogures griego lacteos iogurts grec lactis`,
  iodizedSalt: 'iodine iodized yodo iode',
  sweeteners: 'saccharin aspartame cyclamate stevia sacarina aspartamo ciclamato aspartam ciclamat',
  energyDrinks: 'monster redbull bull taurine taurina',
  seaweed: 'seaweed kelp kombu wakame nori hijiki algas algues hiziki',
};
