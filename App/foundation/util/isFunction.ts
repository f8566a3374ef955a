/** A picker's options come as a list or from a function; this tells them apart. */
export const isFunction = (value: unknown): value is (...args: never[]) => unknown => typeof value === 'function';
