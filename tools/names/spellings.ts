import type { SexCode } from './sources.ts';

/**
 * Spain's long list has no accents, and the short ones miss some. These are written by hand: the spellings in use for
 * one name are joined by "/", the Spanish one first. They only respell what a source lists, and add no name.
 */
export const SPELLINGS: Record<SexCode, string> = {
  g: `
    Abigail/Abigaïl Adoración África/Àfrica Ágata/Àgata Agnès Águeda/Àgueda Aida/Aïda Alegría Alexia/Alèxia
    Alicia/Alícia Amalia/Amàlia Amelia/Amèlia América Anaís/Anaïs Anastasia/Anastàsia Àneu Ángela/Àngela Angélica/Angèlica
    Àngels Antía Antonia/Antònia Anunciación Aránzazu Armonía Ascensión Assumpció Astrid/Àstrid Áurea/Àurea
    Bárbara/Bàrbara Belén Betsabé Brígida Cándida/Càndida Cecilia/Cecília Celia/Cèlia Céline Cesárea Chloe/Chloé
    Cintia/Cíntia Claudia/Clàudia Concepció Consolación Dámaris Dánae Débora/Dèbora Delia/Dèlia Desiré Desirée Edén
    Elia/Èlia Eloína Eloísa/Eloïsa Emérita Emilia/Emília Encarnació Engracia/Engràcia Epifanía Érica/Èrica Escolástica
    Estefanía/Estefania Estíbaliz/Estibaliz Eugenia/Eugènia Eulalia/Eulàlia Expectación Fátima/Fàtima Felicitas/Felícitas
    Génesis Gloria/Glòria Gracia/Gràcia Hipólita Iciar/Icíar Inés/Inès Ingrid/Íngrid Jerónima Jesica/Jésica
    Jessica/Jéssica/Jèssica Julia/Júlia Leónides Leticia/Letícia Lía/Lia Lidia/Lídia Lledó Llúcia Lluïsa Lúa/Lua Luján
    Magalí María/Maria Máxima Melodía Mencía Mercè Mía/Mia Miriam/Míriam Mónica/Mònica Nadia/Nàdia Natalia/Natàlia Nélida
    Noelia/Noèlia Noemí/Noemi Nohemí Nuria/Núria Olivia/Olívia Patricia/Patrícia Penélope Pía Plácida Práxedes
    Presentación Resurrección Rosalía Rubí Séfora Silvia/Sílvia Sofía/Sofia Sonia/Sònia Tania/Tània Teófila Thais/Thaís
    Tránsito Uxía Valeria/Valèria Verónica/Verònica Victoria/Victòria Virginia/Virgínia Visitación Xenia/Xènia Yésica
    Zoe/Zoé`,
  b: `
    Abrahán Adán Adrià Agustí Álex/Alex/Àlex Àlvar Amílcar Amós André Ángel/Àngel Aníbal Antolín Antón/Anton Arístides
    Asdrúbal Asís Áureo Ausiàs Bartolomé Beltrán Benjamí Bernabé Cándido Cástor César/Cèsar Cesáreo Cristòfol Dámaso Damià
    Darío Delfín Dídac Diógenes Domènec Edén Edgar/Édgar Efraín Efrén Eliécer Emérito Eric/Èric Esaú Escolástico Étienne
    Fabián Félix/Fèlix Fermí Fermín Florián François Genís Germán Gerónimo Ginés Guifré Guzmán Héctor/Hèctor Hermógenes
    Hernán Iñigo/Íñigo Isaías Jeremías Jonás/Jonàs Julià Lázaro León Leónides Leví Lluís Luis Macià Magí Marià Màrius
    Martí Martín/Martin Melquíades Moisés/Moisès Narcís Neftalí Néstor Noé Odón Orión Óscar/Òscar Pío Plácido Práxedes
    Quintín Ramón/Ramon Raúl/Raül René Romà Román Rómulo Rubén/Rubèn Salomón Sebastià Senén Serafín Sócrates Teófilo
    Tobías Tomás/Tomàs Tristán Valentí Xián Xoán Zacarías Zenón`,
};
