import { Button } from '#/components/buttons/Button/Button';
import { line, scalableIcon } from '#/components/icons/Icons/drawing';
import { COLOR_PRIMARY } from '#/theme';
import { useTickTimerV2 } from '#/utils/useTickTimer';

const PAUSE_IN_SECONDS = 60;

const RepeatIcon = scalableIcon(
  20,
  { grid: [20, 20], shapes: [line('M16.5 10a6.5 6.5 0 1 1-2-4.7L16.5 7.25M16.5 3v4.25h-4.25')] },
  COLOR_PRIMARY,
);

export type ResendButtonProps = {
  /** The id of the last code. When it changes, the pause begins again. */
  smsId?: string;
  disabled?: boolean;
  onClick: () => void;
};

/** Asks for another code. It can be pressed only after a pause, in which the last code has had the time to arrive. */
export function ResendButton({ smsId, disabled, onClick }: ResendButtonProps) {
  const [left, restart] = useTickTimerV2(PAUSE_IN_SECONDS, true, [smsId]);
  return (
    <Button
      type="link"
      size="small"
      icon={RepeatIcon}
      text={left > 0 ? `Отправить код повторно через ${left} сек.` : 'Выслать код повторно'}
      disabled={disabled || left > 0}
      onClick={() => {
        onClick();
        restart();
      }}
    />
  );
}
