/** A page can't close itself; loading it anew ends the run as well. */
export const closeApp = () => window.location.reload();
