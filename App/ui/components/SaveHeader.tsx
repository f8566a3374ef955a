import { useEffect, useRef, useState } from 'react';

import { IconType } from '#/foundation/theme/IconType';
import { TitleWithActions } from './TitleWithActions';

const PAUSE = 3000;

interface Props {
  headerText: string;
  /** Called at most once in three seconds. */
  onSave?: () => void;
  disabled?: boolean;
  /** Shows a spinner instead of the icon. */
  loading?: boolean;
  iconSize?: number;
  unavailableOffline?: boolean;
}

/** A title bar with an icon that saves. */
export const SaveHeader = ({ onSave, disabled = false, ...props }: Props) => {
  const [isPaused, setIsPaused] = useState(false);
  // A ref, because the second press of a double tap arrives before the icon is rendered as disabled.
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
