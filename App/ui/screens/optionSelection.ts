import { toggleChoice } from '#/foundation/util/toggleChoice';

/** The chosen options, and the texts of earlier choices whose options haven't been loaded yet. */
export interface OptionSelection<Option> {
  options: readonly Option[];
  texts: readonly string[];
}

/** Compares two options, because each search returns new objects for the same ones. */
export type IsSameOption<Option> = (one: Option, other: Option) => boolean;

/** Replaces each text by the first row that has it. Of two rows with the same text, only one is selected. */
export const findChosenTexts = <Option>(
  selection: OptionSelection<Option>,
  rows: readonly Option[],
  getText: (option: Option) => string,
): OptionSelection<Option> => {
  const found: Option[] = [];
  const texts = selection.texts.filter(text => {
    const option = rows.find(row => getText(row) === text && !found.includes(row));
    if (option !== undefined) {
      found.push(option);
    }
    return option === undefined;
  });
  return { options: [...selection.options, ...found], texts };
};

export const toggleOption = <Option>(
  selection: OptionSelection<Option>,
  option: Option,
  isSame: IsSameOption<Option>,
  wasChosen = selection.options.some(chosen => isSame(chosen, option)),
): OptionSelection<Option> => ({
  ...selection,
  options: toggleChoice(selection.options, option, wasChosen, isSame),
});

/** Returns the chosen options in the order of the list. Options that only a search has found come last. */
export const getChosenOptions = <Option>(
  { options }: OptionSelection<Option>,
  list: readonly Option[],
  isSame: IsSameOption<Option>,
): Option[] => {
  const getIndex = (option: Option) => {
    const index = list.findIndex(other => isSame(other, option));
    return index < 0 ? list.length : index;
  };
  return [...options].sort((a, b) => getIndex(a) - getIndex(b));
};
