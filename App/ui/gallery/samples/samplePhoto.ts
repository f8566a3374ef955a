/**
 * Builds a data URI from inline SVG, so the picture needs no file. The encoding is needed because
 * a bare `#` would start a fragment.
 */
const portrait = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96">
<rect width="96" height="96" fill="#dfe9e4"/><path d="M8 96c2-26 18-34 40-34s38 8 40 34z" fill="#7a5c86"/>
<circle cx="48" cy="40" r="19" fill="#f0c9a8"/><path d="M27 40c-4-26 46-28 42 0-4-12-10-14-21-14s-17 2-21 14z" fill="#c9c6c2"/></svg>`;

/** A portrait of an invented patient. */
export const samplePhoto = `data:image/svg+xml,${encodeURIComponent(portrait)}`;
