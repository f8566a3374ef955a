let lastActivity = Date.now();

/** Touches report themselves; typing on the phone's keyboard has to be reported by the field. */
export function reportUserActivity() {
  lastActivity = Date.now();
}

export const getLastActivity = () => lastActivity;
