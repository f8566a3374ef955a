let lastActivity = Date.now();

/** `TouchWatch` reports touches; text fields have to report typing on the phone's keyboard. */
export function reportUserActivity() {
  lastActivity = Date.now();
}

/** Negative when the phone's clock was set back since. */
export const getIdleMs = () => Date.now() - lastActivity;
