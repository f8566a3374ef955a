/** Casts the values of a form to its record. Only use it after the schema has validated them. */
export const castObject = <Target extends object>(values: object): Target => values as Target;
