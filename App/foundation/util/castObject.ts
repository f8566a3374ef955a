/** The values of a validated form as the record that the form is for. The schema vouches for the fields. */
export const castObject = <Target extends object>(values: object): Target => values as Target;
