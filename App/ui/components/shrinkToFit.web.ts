import type { LayoutChangeEvent, TextProps } from 'react-native';

const fit = ({ nativeEvent }: LayoutChangeEvent) => {
  // In a browser the event also names its element.
  const { target } = nativeEvent as unknown as { target: HTMLElement };
  target.style.fontSize = '';
  const { clientWidth, scrollWidth } = target;
  if (scrollWidth > clientWidth) {
    const fontSize = parseFloat(getComputedStyle(target).fontSize);
    target.style.fontSize = `${(fontSize * clientWidth) / scrollWidth}px`;
  }
};

/** A browser shrinks no text by itself. */
export const shrinkToFit: TextProps = { numberOfLines: 1, onLayout: fit };
