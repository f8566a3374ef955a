/**
 * A browser measures what lies under another screen as 0 × 0: lists and tabs would lay all that they hold out again, for
 * nobody to see, and once more when it shows. To be called before anything is drawn.
 */
export function ignoreHiddenLayout() {
  const Observer = window.ResizeObserver;
  window.ResizeObserver = class extends Observer {
    constructor(callback: ResizeObserverCallback) {
      super((entries, observer) => {
        const shown = entries.filter(
          ({ target, contentRect }) => contentRect.width > 0 || contentRect.height > 0 || target.checkVisibility(),
        );
        if (shown.length > 0) {
          callback(shown, observer);
        }
      });
    }
  };
}
