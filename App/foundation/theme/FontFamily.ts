/** The name under which the font is loaded at the start. */
export const FontFamily = { INTER_REGULAR: 'Inter UI' } as const;
