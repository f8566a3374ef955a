import { useEffect, useRef, useState } from 'react';

import { IconType } from '#/foundation/theme/IconType';
import { TitleWithActions } from './TitleWithActions';

const PAUSE = 3000;

interface Props {
  headerText: string;
  /** Runs at most once in three seconds. */
  onSave?: () => void;
  disabled?: boolean;
  /** It saves: a spinner stands in place of the icon. */
  loading?: boolean;
  iconSize?: number;
  unavailableOffline?: boolean;
}

/** A title bar that saves. */
export const SaveHeader = ({ onSave, disabled = false, ...props }: Props) => {
  const [isPaused, setIsPaused] = useState(false);
  // Two quick presses arrive before the icon is drawn as disabled.
  const lastPress = useRef(-Infinity);

  useEffect(() => {
    if (!isPaused) {
      return undefined;
    }
    const timer = setTimeout(() => setIsPaused(false), PAUSE);
    return () => clearTimeout(timer);
  }, [isPaused]);

  const save = () => {
    if (Math.abs(Date.now() - lastPress.current) < PAUSE) {
      return;
    }
    lastPress.current = Date.now();
    setIsPaused(true);
    onSave?.();
  };
  return (
    <TitleWithActions
      {...props}
      rightIcon={IconType.CHECKMARK}
      rightAction={onSave && save}
      disabled={disabled || isPaused}
    />
  );
};
