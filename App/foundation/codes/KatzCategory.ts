/** In the order of the form and of the stored digits. */
export const KatzCategory = {
  BATHING: 'bathing',
  DRESSING: 'dressing',
  TRANSFERRING: 'transferring',
  TOILETING: 'toileting',
  CONTINENCE: 'continence',
  FEEDING: 'feeding',
} as const;
export type KatzCategory = (typeof KatzCategory)[keyof typeof KatzCategory];
