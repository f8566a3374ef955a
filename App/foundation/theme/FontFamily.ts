/** The name under which the root loads the app's font. */
export const FontFamily = { INTER_REGULAR: 'Inter UI' } as const;
