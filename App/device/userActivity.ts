let lastActivity = Date.now();

/** `TouchWatch` reports touches; text fields have to report typing on the phone's keyboard. */
export function reportUserActivity() {
  lastActivity = Date.now();
}

export const getLastActivity = () => lastActivity;
