type TextGroup = { [name: string]: string | TextGroup };
type Intersection<Union> = (Union extends unknown ? (member: Union) => void : never) extends (member: infer All) => void
  ? All
  : never;

const isGroup = (node: string | TextGroup | undefined): node is TextGroup => typeof node === 'object';

const merge = (target: TextGroup, source: TextGroup): TextGroup => {
  const merged = { ...target };
  for (const [name, node] of Object.entries(source)) {
    const present = merged[name];
    merged[name] = isGroup(present) && isGroup(node) ? merge(present, node) : node;
  }
  return merged;
};

/** Merges the files of one language. Several files can add to the same group, at any depth. */
export const mergeThemes = <Themes extends TextGroup[]>(...themes: Themes): Intersection<Themes[number]> =>
  themes.reduce<TextGroup>(merge, {}) as Intersection<Themes[number]>;
