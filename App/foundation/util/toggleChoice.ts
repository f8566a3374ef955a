/**
 * Adds a choice at the end, or removes it if it `wasChosen` when she pressed it. A busy phone hands over two presses in one
 * go, so `choices` may have it by now: pressed twice, it is chosen, not chosen and left again.
 */
export const toggleChoice = <Choice>(
  choices: readonly Choice[],
  choice: Choice,
  wasChosen: boolean,
  isSame: (one: Choice, other: Choice) => boolean = Object.is,
): Choice[] => {
  const others = choices.filter(other => !isSame(other, choice));
  return wasChosen ? others : [...others, choice];
};
