import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { Button, type ButtonProps } from '#/components/buttons/Button/Button';
import { autoInvestSettingsHandler } from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

const options = {
  selectors: {
    hasFailed: autoInvestSettingsHandler.isError,
    refusal: autoInvestSettingsHandler.refusal,
  },
  fetch: { settings: autoInvestSettingsHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & Pick<ButtonProps, 'loading' | 'disabled' | 'onClick'>;

function Save({ hasFailed, refusal, load, loading, disabled, onClick }: Props) {
  return (
    <>
      {hasFailed && !load.isFetching && <LoadFailure text={refusal} onRetry={load.reload} />}
      <Button
        text="Сохранить"
        loading={loading || load.isRenewing}
        disabled={disabled || hasFailed}
        onClick={onClick}
      />
    </>
  );
}

/**
 * Saves a form with the settings of autoinvest. It sends all of them, and can't be pressed until those have come that are
 * saved now. What was changed on the platform's website would otherwise be undone, such as the sum in the Safe.
 */
export const SaveButton = connectFunctionalComponent(Save, options);
