import type { LayoutChangeEvent, TextProps } from 'react-native';

/** A text doesn't shrink exactly in proportion to its font size, so one step may not be enough. */
const MAX_STEPS = 3;

const fit = ({ nativeEvent }: LayoutChangeEvent) => {
  // react-native-web adds the element to the event.
  const { target } = nativeEvent as unknown as { target: HTMLElement };
  target.style.fontSize = '';
  for (let step = 0; step < MAX_STEPS && target.scrollWidth > target.clientWidth; step++) {
    const fontSize = parseFloat(getComputedStyle(target).fontSize);
    target.style.fontSize = `${(fontSize * target.clientWidth) / target.scrollWidth}px`;
  }
};

/** react-native-web ignores `adjustsFontSizeToFit`. */
export const shrinkToFit: TextProps = { numberOfLines: 1, onLayout: fit };
