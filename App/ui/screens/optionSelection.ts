/** What is chosen: the options themselves, and texts of earlier choices whose options haven't been seen yet. */
export interface OptionSelection<Option> {
  options: readonly Option[];
  texts: readonly string[];
}

/** Two readings of one option; a search gives new copies of what it gave before. */
export type IsSameOption<Option> = (one: Option, other: Option) => boolean;

/** Each text takes the first row that shows it: of two rows with equal texts only one was chosen. */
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
): OptionSelection<Option> => {
  const others = selection.options.filter(chosen => !isSame(chosen, option));
  const wasChosen = others.length < selection.options.length;
  return { ...selection, options: wasChosen ? others : [...selection.options, option] };
};

/** The chosen options as the list orders them; those that only a search showed come last. */
export const getChosenOptions = <Option>(
  { options }: OptionSelection<Option>,
  list: readonly Option[],
  isSame: IsSameOption<Option>,
): Option[] => {
  const getPlace = (option: Option) => {
    const place = list.findIndex(other => isSame(other, option));
    return place < 0 ? list.length : place;
  };
  return [...options].sort((a, b) => getPlace(a) - getPlace(b));
};
