/**
 * The pages behind the citations, by the tag that marks them in the texts. Where a publisher renames its documents with
 * each edition, the page that lists them.
 */
export const SOURCES = {
  whoGrowth: 'https://www.who.int/tools/child-growth-standards',
  whoFeeding: 'https://www.who.int/publications/i/item/9789240081864',
  aepFeeding:
    'https://www.aeped.es/sites/default/files/documentos/recomendaciones_aep_sobre_alimentacio_n_complementaria_nov2018_v3_final.pdf',
  aesan:
    'https://www.aesan.gob.es/AECOSAN/docs/documentos/publicaciones/seguridad_alimentaria/RECOMENDACIONES_consumo_pescado_MERCURIO_AESAN_WEB.PDF',
  cdcMilestones: 'https://www.cdc.gov/act-early/milestones/index.html',
  adaEruption: 'https://www.mouthhealthy.org/all-topics-a-z/eruption-charts',
  seopFaq: 'https://www.odontologiapediatrica.com/',
  seopFluoride: 'https://www.odontologiapediatrica.com/',
  aapdPeriodicity: 'https://www.aapd.org/globalassets/media/policies_guidelines/bp_periodicity.pdf',
  cisnsVaccines:
    'https://www.sanidad.gob.es/areas/promocionPrevencion/vacunaciones/calendario-y-coberturas/home.htm',
  nhsVaccines: 'https://www.nhs.uk/vaccinations/nhs-vaccinations-and-when-to-have-them/',
  mxVaccines: 'https://www.gob.mx/salud/articulos/esquema-de-vacunacion',
  arVaccines: 'https://www.argentina.gob.ar/salud/vacunas',
  aepapChildHealth: 'https://www.aepap.org/biblioteca/programa-de-salud-infantil',
  abmProtocols: 'https://www.bfmed.org/protocols',
  aapBaby: 'https://www.healthychildren.org/English/ages-stages/baby/Pages/default.aspx',
  aepBreastfeeding: 'https://www.aeped.es/comite-nutricion-y-lactancia-materna',
  gpcPuerperio: 'https://www.sanidad.gob.es/organizacion/sns/planCalidadSNS/pdf/Guia_practica_AEP.pdf',
  paiPuerperio: 'https://www.sspa.juntadeandalucia.es/servicioandaluzdesalud/',
  aepapSun: 'https://previnfad.aepap.org/',
  msBathSafety: 'https://estilosdevidasaludable.sanidad.gob.es/',
  previnfadHome: 'https://previnfad.aepap.org/',
  sego: 'https://sego.es/Guias_de_Asistencia_Practica',
  nhsPregnancy: 'https://www.nhs.uk/pregnancy/',
  gpcPregnancy: 'https://portal.guiasalud.es/wp-content/uploads/2018/12/GPC_533_Embarazo_AETSA_compl.pdf',
  aesanPregnancy: 'https://www.aesan.gob.es/',
  acogPregnancy: 'https://www.acog.org/womens-health/pregnancy',
  ineNames:
    'https://www.ine.es/dyngs/INEbase/es/operacion.htm?c=Estadistica_C&cid=1254736177009&menu=ultiDatos&idp=1254734710990',
  onsNames:
    'https://www.ons.gov.uk/peoplepopulationandcommunity/birthsdeathsandmarriages/livebirths/bulletins/babynamesenglandandwales/latest',
  ssaNames: 'https://www.ssa.gov/oact/babynames/',
  umamanita: 'https://www.umamanita.es/',
  nhsMiscarriage: 'https://www.nhs.uk/conditions/miscarriage/',
  sanidadBirthPlan:
    'https://www.sanidad.gob.es/organizacion/sns/planCalidadSNS/pdf/equidad/planPartoNacimiento.pdf',
  nhsMovements: 'https://www.nhs.uk/pregnancy/keeping-well/your-babys-movements/',
  rcogMovements:
    'https://www.rcog.org.uk/for-the-public/browse-our-patient-information/your-babys-movements-in-pregnancy/',
  segSocialBirth: 'https://sede.seg-social.gob.es/',
  justiceBirth: 'https://www.mjusticia.gob.es/es/ciudadania/tramites/inscripcion-nacimiento',
  nhsPostnatal: 'https://www.nhs.uk/mental-health/conditions/post-natal-depression/overview/',
  line024: 'https://www.sanidad.gob.es/linea024/home.htm',
};

/**
 * Derived from the object, so a new entry above extends the type by itself, and code that names a
 * removed key no longer compiles. The tags inside texts are plain strings without that check:
 * `splitCitations` looks them up at run time, and a misspelt key leaves its words without a link.
 * A key may hold only letters, digits and underscores, or the pattern there won't match it. Each
 * key that is cited also needs a name under `sources.` in the translations, which `SourceNote`
 * reads out. Two keys may share one page, as `seopFaq` and `seopFluoride` do.
 */
export type SourceKey = keyof typeof SOURCES;
