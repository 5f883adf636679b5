import { Button } from '#/components/buttons/Button/Button';
import { line, scalableIcon } from '#/components/icons/Icons/drawing';
import { COLOR_PRIMARY } from '#/theme';

const RepeatIcon = scalableIcon(
  20,
  { grid: [20, 20], shapes: [line('M16.5 10a6.5 6.5 0 1 1-2-4.7L16.5 7.25M16.5 3v4.25h-4.25')] },
  COLOR_PRIMARY,
);

export type ResendButtonProps = {
  /** How many seconds of the pause are left. */
  pause: number;
  disabled?: boolean;
  onClick: () => void;
};

/** Asks for another code. It can be pressed only after a pause, in which the last code has had the time to arrive. */
export function ResendButton({ pause, disabled, onClick }: ResendButtonProps) {
  return (
    <Button
      type="link"
      size="small"
      icon={RepeatIcon}
      text={pause > 0 ? `Отправить код повторно через ${pause} сек.` : 'Выслать код повторно'}
      disabled={disabled || pause > 0}
      onClick={onClick}
    />
  );
}
