/*
 * Builds the list of postal codes and place names once, when the module loads. Real places are
 * written out by hand; a loop then fills the other multiples of ten from 1300 to 9990 with names
 * put together from a stem and an ending. Both kinds go through the same small function, which
 * turns one zone into two flags. The invented names depend only on their position in the list and
 * not on chance, so each start gives the same list.
 */
import type { Texts } from '../Texts.ts';

/**
 * A postal code is no key here: 1670 stands in the list three times, once for each place name,
 * with the same nis.
 */
interface ZipCitySeed {
  zip: string;
  nis: string;
  names: Texts;
  isRuralZone: boolean;
  hasSubMunicipalitiesRuralZone: boolean;
}

/**
 * One value in place of two booleans, so that no place can be wholly and partly rural at once.
 */
type Zone = 'town' | 'rural' | 'partly';

/**
 * Without a French name the Dutch one serves for all three languages; English takes over the
 * French one, so 1000 is "Bruxelles" in English.
 */
const place = (zip: string, nis: string, zone: Zone, nl: string, fr = nl): ZipCitySeed => ({
  zip,
  nis,
  names: { nl, fr, en: fr },
  isRuralZone: zone === 'rural',
  hasSubMunicipalitiesRuralZone: zone === 'partly',
});

/** Postal codes and names are real; which places are rural is invented. */
const REAL_PLACES = [
  place('1000', '21004', 'town', 'Brussel', 'Bruxelles'),
  place('1030', '21015', 'town', 'Schaarbeek', 'Schaerbeek'),
  place('1040', '21005', 'town', 'Etterbeek'),
  place('1050', '21009', 'town', 'Elsene', 'Ixelles'),
  place('1070', '21001', 'town', 'Anderlecht'),
  place('1080', '21012', 'town', 'Sint-Jans-Molenbeek', 'Molenbeek-Saint-Jean'),
  place('1180', '21016', 'town', 'Ukkel', 'Uccle'),
  place('1190', '21007', 'town', 'Vorst', 'Forest'),
  place('1500', '23027', 'town', 'Halle', 'Hal'),
  place('1600', '23077', 'town', 'Sint-Pieters-Leeuw', 'Leeuw-Saint-Pierre'),
  place('1670', '23064', 'rural', 'Pepingen'),
  place('1670', '23064', 'rural', 'Bogaarden'),
  place('1670', '23064', 'rural', 'Heikruis'),
  place('1700', '23016', 'partly', 'Dilbeek'),
  place('1700', '23016', 'partly', 'Sint-Martens-Bodegem'),
  place('1700', '23016', 'partly', 'Sint-Ulriks-Kapelle'),
  place('1750', '23104', 'partly', 'Lennik'),
  place('1750', '23104', 'partly', 'Gaasbeek'),
  place('1750', '23104', 'partly', 'Sint-Kwintens-Lennik'),
  place('1750', '23104', 'partly', 'Sint-Martens-Lennik'),
  place('1755', '23024', 'rural', 'Gooik'),
  place('1755', '23024', 'rural', 'Kester'),
  place('1755', '23024', 'rural', 'Leerbeek'),
  place('1755', '23024', 'rural', 'Oetingen'),
  place('1760', '23097', 'rural', 'Roosdaal'),
  place('1760', '23097', 'rural', 'Pamel'),
  place('1760', '23097', 'rural', 'Strijtem'),
  place('2000', '11002', 'town', 'Antwerpen', 'Anvers'),
  place('2800', '12025', 'town', 'Mechelen', 'Malines'),
  place('3000', '24062', 'town', 'Leuven', 'Louvain'),
  place('3500', '71022', 'town', 'Hasselt'),
  place('4000', '62063', 'town', 'Luik', 'Liège'),
  place('5000', '92094', 'town', 'Namen', 'Namur'),
  place('6000', '52011', 'town', 'Charleroi'),
  place('7000', '53053', 'town', 'Bergen', 'Mons'),
  place('8000', '31005', 'town', 'Brugge', 'Bruges'),
  place('8400', '35013', 'town', 'Oostende', 'Ostende'),
  place('8500', '34022', 'town', 'Kortrijk', 'Courtrai'),
  place('9000', '44021', 'town', 'Gent', 'Gand'),
  place('9300', '41002', 'town', 'Aalst', 'Alost'),
];

const DUTCH_NAMES = {
  stems: (
    'Appel Bever Blaar Boek Bos Dender Eike Elst Essen Gans Groen Hazel Heide Hertog Heuvel Hoog Kalk Kapelle Klaver ' +
    'Kouter Leeuw Linde Lis Maal Meer Molen Neder Nieuwen Ooster Peper Ravels Rozen Schelde Steen Vlier Wester Wijne ' +
    'Wilge Zand Zoeter'
  ).split(' '),
  endings: (
    'beke berg broek dal dam donk dorp driesch gem hage ham hem hoek hout hove kerke laar lede lo loo meers molen ' +
    'munster rode schoot straten velde ven voorde weert wijk zele'
  ).split(' '),
};

const FRENCH_NAMES = {
  stems: (
    'Aubri Autre Beau Berti Bettin Bonne Bou Chante Clair Corbi Vieux Dampi Fale Ferri Flori Franque Gérard Grand Haute ' +
    'Houdi Jali Lambi Long Malon Marti Mira Noire Orme Petit Pierre Quare Rame Ronque Sauve Senne Tavi Thibau Vaul ' +
    'Verne Wani'
  ).split(' '),
  endings: (
    'bois bourg bruyère champ chapelle château combe cour court fagne ferme fontaine fosse gué haie lande lieu mare ' +
    'ménil mont moulin paix pierre pont porte pré rive roche ruelle val vaux ville'
  ).split(' '),
};

/**
 * Chooses the word list only: 1300 to 1490 and 4000 to 7990 get French names, the rest Dutch ones.
 */
const isFrench = (zip: number) => zip < 1500 || (zip >= 4000 && zip < 8000);

/** Invented places of all other postal codes, so that the list is about as long as Belgium's. */
function inventPlaces(): ZipCitySeed[] {
  const places: ZipCitySeed[] = [];
  for (let zip = 1300; zip < 10_000; zip += 10) {
    // Codes are strings in the list and numbers in the loop, hence the conversion. Skipping keeps
    // invented names out of a real code.
    if (REAL_PLACES.some(real => real.zip === String(zip))) {
      continue;
    }
    const { stems, endings } = isFrench(zip) ? FRENCH_NAMES : DUTCH_NAMES;
    // One to six places for each code, in a repeating pattern: 1300 gives 130 % 6 = 4, so five
    // places.
    for (let count = 1 + ((zip / 10) % 6); count > 0; count -= 1) {
      const { length } = places;
      // The shift by one after each round of 40 stems keeps pairs apart. With 32 endings, a pair
      // would otherwise return after 160 places; now it takes 1280. The first name is "Aubribois";
      // place 40 has "Aubri" again, but with ending 41 % 32 = 9, "fagne".
      const ending = endings[(length + Math.floor(length / stems.length)) % endings.length]!;
      places.push(place(String(zip), `9${zip}`, 'town', stems[length % stems.length]! + ending));
    }
  }
  return places;
}

export const ZIP_CITIES: readonly ZipCitySeed[] = [...REAL_PLACES, ...inventPlaces()];
