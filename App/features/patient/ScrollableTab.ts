/** What a tab hands out through its `ref`: a press on its title brings it back to its start. */
export interface ScrollableTab {
  scrollToTop: () => void;
}
