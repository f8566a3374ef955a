/** A Belgian postal code with its municipality. */
export interface ZipCity {
  code: string;
  /** The name of the municipality, which addresses store as `city`. */
  description: string;
  zip: string;
  nis: string;
  isRuralZone: boolean;
  /** Only a part of this postal code's area is a rural zone. */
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
