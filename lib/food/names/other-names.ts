import type { CatalogKey } from '@/food/catalog';
import type { Allergen } from '@/settings/allergen-order';

/**
 * What parents and other apps call the foods of the catalogue, beside the names in the texts: in the three languages, as
 * `foldText` leaves it, and in the singular.
 */
export const OTHER_FOOD_NAMES: Readonly<Partial<Record<CatalogKey, readonly string[]>>> = {
  avocado: ['palta'],
  peach: ['durazno'],
  apricot: ['damasco', 'chabacano'],
  strawberry: ['frutilla', 'freson'],
  pineapple: ['anana'],
  mandarin: ['tangerine', 'clementine', 'clementina'],
  pumpkin: ['butternut squash', 'zapallo'],
  zucchini: ['courgette', 'zapallito', 'calabacita'],
  sweetPotato: ['batata', 'camote'],
  potato: ['papa'],
  greenBeans: ['ejote', 'chaucha'],
  peas: ['arveja', 'chicharo'],
  tomato: ['jitomate'],
  pepper: ['red pepper', 'pimiento rojo', 'pebrot vermell', 'morron'],
  eggplant: ['aubergine'],
  artichoke: ['alcaucil'],
  mushroom: ['seta'],
  beet: ['beetroot', 'betabel'],
  cabbage: ['repollo'],
  broadBeans: ['fava bean'],
  cassava: ['mandioca'],
  corn: ['sweetcorn', 'choclo', 'elote', 'maize'],
  oats: ['oatmeal', 'porridge', 'copos de avena', 'flocs de civada'],
  bread: ['toast', 'tostada', 'torrada'],
  pasta: ['macaroni', 'spaghetti', 'macarrones', 'espaguetis', 'macarrons', 'noodle', 'fideo'],
  beans: ['kidney bean', 'black bean', 'judia', 'frijol', 'poroto', 'mongeta', 'habichuela'],
  beef: ['vacuno', 'carne vacuna', 'carne de vaca', 'carne de res'],
  pork: ['puerco', 'chancho'],
  cod: ['bacalao', 'bacalla'],
  tunaCanned: ['tuna', 'atun', 'tonyina'],
  anchovy: ['anchovy', 'anchoa', 'anxova'],
  shrimp: ['prawn', 'langostino', 'camaron', 'llagosti'],
  squid: ['calamari', 'chipiron'],
  cuttlefish: ['jibia'],
  crab: ['jaiba'],
  cheese: ['cheddar', 'mozzarella', 'parmesan', 'parmesano', 'parmesa', 'quesito', 'formatget'],
  egg: [
    'omelette',
    'omelet',
    'egg yolk',
    'egg white',
    'tortilla francesa',
    'yema',
    'yema de huevo',
    'clara de huevo',
    'truita francesa',
    'truita a la francesa',
    "rovell d'ou",
    "clara d'ou",
    'quail egg',
    'huevo de codorniz',
    'ou de guatlla',
    'ovomucoid',
    'ovomucoide',
    'ovoalbumina',
  ],
  cowMilkDrink: ["cow's milk", 'cow milk', 'whole milk', 'leche de vaca', 'leche entera', 'llet de vaca'],
  yogurt: ['yoghurt', 'greek yogurt', 'plain yogurt', 'yogur natural', 'yogur griego', 'iogurt natural'],
  peanutButter: [
    'peanut',
    'groundnut',
    'cacahuete',
    'cacahuate',
    'mani',
    'cacauet',
    'mantequilla de cacahuete',
    'mantequilla de mani',
    'mantega de cacauet',
  ],
  groundAlmonds: ['almond', 'almond butter', 'almendra', 'crema de almendra', 'ametlla', "crema d'ametlla"],
  groundWalnuts: ['walnut', 'nuez', 'nou'],
  groundHazelnuts: ['hazelnut', 'avellana'],
  groundCashews: ['cashew', 'cashew butter', 'anacardo', 'anacard', 'castana de caju', 'caju'],
  groundPistachios: ['pistachio', 'pistacho', 'pistatxo'],
  wholeNuts: ['nut', 'mixed nuts', 'fruto seco', 'fruit sec', 'fruita seca'],
  sesameSeeds: ['sesame', 'sesamo', 'sesam', 'ajonjoli'],
  chia: ['chia seed', 'semilla de chia', 'llavor de xia'],
  flaxseed: ['linseed', 'linaza'],
  sunflowerSeeds: ['semilla de girasol', 'llavor de gira-sol'],
  pumpkinSeeds: ['semilla de calabaza', 'llavor de carbassa'],
  addedSalt: ['salt', 'sal'],
  juice: ['orange juice', 'apple juice', 'zumo de naranja', 'jugo', 'suc de taronja'],
  processedMeat: ['sausage', 'ham', 'bacon', 'salchicha', 'jamon', 'jamon york', 'salsitxa', 'pernil'],
  pastries: ['cake', 'croissant', 'muffin', 'donut', 'bizcocho', 'magdalena', 'pastis'],
  softDrinks: ['soda', 'cola'],
};

/** What an allergy is called that stands on no label by this name, and what is no food of the catalogue and holds one. */
// prettier-ignore
export const OTHER_ALLERGEN_NAMES: readonly (readonly [allergens: readonly Allergen[], names: readonly string[]])[] = [
  [['milk'], ['dairy', 'lacteo', 'lacti', 'lactic', 'lactose', 'lactosa', 'nata', 'ice cream', 'helado', 'gelat']],
  [['milk'], ['cow protein', "cow's protein", 'bovine protein', 'proteina de vaca', 'casein', 'caseina', 'whey']],
  [['milk'], ['cmpa', 'cmpi', 'aplv', 'iplv', 'plv']],
  [['milk', 'soy'], ['mspi']],
  [['gluten'], ['wheat', 'trigo', 'blat', 'celiac', 'coeliac', 'celiaco', 'celiaca', 'celiaquia']],
  [['gluten'], ['cereal con gluten', 'cereal amb gluten']],
  [['gluten'], ['biscuit', 'cookie', 'galleta', 'galeta', 'cereal', 'oat milk', 'leche de avena', 'llet de civada']],
  [['soy'], ['soya', 'soybean', 'soy milk', 'leche de soja', 'llet de soja']],
  [['sulphites'], ['sulfite']],
  [['crustaceans'], ['lobster', 'langosta', 'llagosta', 'bogavante', 'llamantol', 'centolla', 'centollo']],
  [['crustaceans'], ['crayfish', 'langoustine', 'cigala', 'escamarla']],
  [['molluscs'], ['oyster', 'ostra', 'ostion', 'scallop', 'berberecho', 'escopinya']],
  [['crustaceans', 'molluscs'], ['shellfish', 'marisco', 'marisc', 'fruto de mar', 'fruto del mar']],
  [['fish', 'crustaceans', 'molluscs'], ['seafood']],
  [['fish'], ['haddock', 'tilapia', 'panga', 'perca', 'corvina', 'pejerrey', 'huachinango', 'surimi']],
  [['fish', 'gluten'], ['fish finger']],
  [['treeNuts'], ['treenut', 'cashew nut', 'brazil nut', 'pecan', 'macadamia', 'nut butter', 'almond milk', 'leche de almendra', "llet d'ametlla"]],
  [['egg'], ['tortilla', 'tortilla de patata', 'truita', 'truita de patata']],
  [['egg', 'milk'], ['flan', 'natilla', 'custard']],
  [['gluten', 'egg', 'milk'], ['pancake', 'tortita', 'croquette', 'croqueta']],
];

/**
 * What a medical card says for several foods at once, and which of the catalogue it means beside those with an allergen of
 * that name. Written out as it stands there: "berries" are fruit, and "Berry" may be the doctor.
 */
// prettier-ignore
export const FOOD_GROUPS: readonly (readonly [names: readonly string[], foods: readonly CatalogKey[]])[] = [
  [
    ['legume', 'legumes', 'pulses', 'legumbre', 'legumbres', 'leguminosas', 'llegum', 'llegums'],
    ['lentils', 'chickpeas', 'hummus', 'beans', 'peas', 'broadBeans', 'tofu', 'edamame', 'peanutButter'],
  ],
  [
    ['nut', 'nuts', 'fruto seco', 'frutos secos', 'frutas secas', 'fruita seca', 'fruit sec', 'fruits secs'],
    ['peanutButter', 'wholeNuts', 'groundAlmonds', 'groundWalnuts', 'groundHazelnuts', 'groundCashews', 'groundPistachios'],
  ],
  [
    ['seeds', 'semillas', 'les llavors'],
    ['sesameSeeds', 'tahini', 'hummus', 'sunflowerSeeds', 'pumpkinSeeds', 'flaxseed', 'chia'],
  ],
  [['cereal', 'cereals', 'cereales'], ['rice', 'corn', 'millet']],
  [['citrus', 'citricos', 'citricas', 'citrics', 'citriques'], ['orange', 'mandarin', 'lemon']],
  [
    [
      ...['berries', 'red fruits', 'frutos rojos', 'frutas rojas', 'fruits vermells', 'fruita vermella'],
      ...['forest fruits', 'frutos del bosque', 'frutas del bosque', 'fruits del bosc'],
    ],
    ['strawberry', 'raspberries', 'blueberries'],
  ],
  [
    ['stone fruit', 'stone fruits', 'fruta de hueso', 'frutas de hueso', 'frutas con hueso', 'frutas de carozo', 'fruita de pinyol'],
    ['peach', 'nectarine', 'apricot', 'plum', 'cherries'],
  ],
  [
    ['rosaceas', 'rosacies'],
    ['peach', 'nectarine', 'apricot', 'plum', 'cherries', 'apple', 'pear', 'loquat', 'strawberry', 'raspberries', 'groundAlmonds'],
  ],
  [['chickpea', 'chickpeas', 'garbanzo', 'garbanzos', 'cigro', 'cigrons'], ['hummus']],
  [['tomato', 'tomatoes', 'tomate', 'tomates', 'jitomate', 'tomaquet', 'tomaquets'], ['cherryTomato']],
  [['beef', 'ternera', 'vedella', 'vacuno', 'carne vacuna', 'carne de vaca', 'carne de res'], ['veal', 'mincedMeat']],
];
