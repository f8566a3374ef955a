/** A Belgian postal code with its municipality. */
export interface ZipCity {
  code: string;
  /** The municipality's name; an address holds it as `city`. */
  description: string;
  zip: string;
  nis: string;
  isRuralZone: boolean;
  /** Only some parts of this postal code lie in a rural zone. */
  hasSubMunicipalitiesRuralZone: boolean;
}

export const defaultZipCity = (): ZipCity => ({
  code: '',
  description: '',
  zip: '',
  nis: '',
  isRuralZone: false,
  hasSubMunicipalitiesRuralZone: false,
});
