import { useRef } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { useTickTimer } from '#/utils/useTickTimer';

/** Seconds in which the investor is to read what they choose. */
const READING_TIME = 5;

const renderTitleWithSeconds = (title: string, seconds: number) =>
  seconds > 0 ? `${title} (${seconds})` : title;

/** A component of its own, so that the countdown redraws nothing else and begins anew with each opened window. */
export function ConfirmButton({ loading, onClick }: { loading: boolean; onClick: () => void }) {
  const left = useTickTimer(READING_TIME);
  const isPressed = useRef(false);

  function confirm() {
    // Further quick presses come before the window closes.
    if (!isPressed.current) {
      isPressed.current = true;
      onClick();
    }
  }

  return (
    <Button
      text={renderTitleWithSeconds('Подтвердить', left)}
      disabled={left > 0}
      loading={loading}
      onClick={confirm}
    />
  );
}
