/** The `ref` of a tab that scrolls to the top when its title is pressed. */
export interface ScrollableTab {
  scrollToTop: () => void;
}
