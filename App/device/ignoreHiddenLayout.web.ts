/**
 * A browser measures hidden screens as 0 × 0, which would make their lists and tabs lay out everything again, and once
 * more when the screen shows. To be called before the first render.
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
