import type { PregnancyFood } from './pregnancy-foods';

/**
 * What people type for a food beside its name, in the three languages at once: who cooks in one may read in another.
 * Only what the food's own text speaks of. Without accents, and only in the plural where that begins like the singular.
 */
export const FOOD_WORDS: Record<PregnancyFood['key'], string> = {
  alcohol:
    'wines beers cider lager champagne prosecco cava spirits liqueurs liquor gin vodka whisky whiskey rum tequila brandy cocktails sangria vermouth ' +
    'vinos tinto cervezas sidra champan licores ginebra ron conac cocteles cubatas vermut vi vins cervesa cerveses xampany rom conyac',
  rawFish:
    'fish sashimi sushi poke tartare ceviche salmon tuna anchovies anchovy anisakis ' +
    'pescados tartar atun boquerones peix tonyina seitons',
  bigFish:
    'fish tuna marlin dogfish mako mercury pescados atun emperador cazon marrajo tintorera pintarroja mercurio ' +
    'peix tonyina caco marraix agullat gatvaire mercuri',
  rawMeat:
    'steaks tartare carpaccio burgers hamburgers beef chicken pork lamb toxoplasma toxoplasmosis sausages ' +
    'filetes tartar hamburguesas ternera pollo cerdo cordero salchichas hamburgueses vedella pollastre porc xai salsitxa salsitxes',
  curedHam:
    'ham bacon cooked meats deli salami chorizo pepperoni prosciutto charcuterie turkey jamones cocido york serrano beicon iberico salchichon fuet longaniza lomo ' +
    'sobrasada mortadela mortadella fiambres pavo xorico llonganissa llom sobrassada pernil dindi',
  pate: 'pates',
  liver: 'liver foie gras liverwurst higado fetge',
  game: 'venison deer boar hare partridge rabbit quail jabali ciervo liebre perdiz conejo codorniz senglar cervol llebre perdiu conill guatlla',
  rawMilk: 'unpasteurized unpasteurised milk cheeses leche quesos llet formatges',
  softCheese:
    'cheeses brie camembert mozzarella burrata ricotta feta cottage cream philadelphia goat blue roquefort gorgonzola cabrales ' +
    'quesos requeson cabra azul burgos formatges mato blau',
  hardCheese:
    'cheeses cheddar parmesan gouda emmental gruyere manchego parmesano quesos curado rallado formatges parmesa ratllat',
  rawEgg:
    'egg eggs mayonnaise mayo aioli mousse tiramisu omelettes fried huevos mayonesa alioli tortillas fritos ' +
    'ous maionesa allioli truita truites ferrats',
  cookedEgg: 'egg eggs omelettes boiled huevos tortillas duros ous truita truites durs',
  smokedFish: 'salmon trout trucha truita pescados ahumados peix fumats',
  cookedFish:
    'fish salmon tuna hake cod sardines anchovies trout canned tinned pescados atun merluza bacalao sardinas boquerones ' +
    'trucha peix tonyina lluc bacalla seitons',
  shellfish:
    'oysters mussels clams prawns shrimps crabs lobster squid octopus seafood ostras mejillones almejas gambas langostinos cangrejos pulpo sepia calamares mariscos ' +
    'ostra ostres musclos cloissa cloisses gambes pop sipia calamars llagostins crancs mariscs',
  coffee:
    'coffee tea caffeine espresso decaf cola coke chocolate cafes cafeina descafeinado te refrescos xocolata descafeinat',
  herbalTea:
    'tea infusions chamomile tisane ginger peppermint mint fennel licorice liquorice sage senna anise manzanilla tila jengibre menta hinojo regaliz salvia poleo ' +
    'melisa infusiones te camamilla gingebre fonoll regalessia poliol melissa',
  sprouts: 'beansprouts alfalfa brotes germinados brots germinats',
  saladBag:
    'salads lettuce spinach ensaladas lechuga espinacas sandwiches sandvitxos amanida amanides enciam espinacs',
  fruitVeg:
    'juices apples strawberries zumos frutas manzanas fresas verduras sucs fruita poma pomes maduixa maduixes',
  yogurt: 'yoghurts milk dairy yogures leche lacteos iogurts llet lactis',
  iodizedSalt: 'iodine iodized yodo iode',
  sweeteners: 'saccharin aspartame cyclamate stevia sacarina aspartamo ciclamato aspartam ciclamat',
  energyDrinks: 'monster redbull bull taurine taurina',
  seaweed: 'kelp kombu wakame nori hijiki algas algues hiziki',
};
