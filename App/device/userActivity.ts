import { isAppInForeground, onAppStateChange } from './appState';

let lastActivity = Date.now();

/** `TouchWatch` reports touches, `answerDialog` answers; text fields have to report typing on the phone's keyboard. */
export function reportUserActivity() {
  lastActivity = Date.now();
}

/** Negative when the phone's clock was set back since. */
export const getIdleMs = () => Date.now() - lastActivity;

/** Resolves when she has pressed nothing for that long, or at once in her pocket, where timers stand still. */
export const untilIdle = (milliseconds: number) =>
  new Promise<void>(resolve => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const check = () => {
      clearTimeout(timer);
      const idleMs = getIdleMs();
      if (isAppInForeground() && idleMs >= 0 && idleMs < milliseconds) {
        timer = setTimeout(check, milliseconds - idleMs);
      } else {
        stopListening();
        resolve();
      }
    };
    const stopListening = onAppStateChange(check);
    check();
  });
