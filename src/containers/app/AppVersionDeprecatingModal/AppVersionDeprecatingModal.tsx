/*
 * Asks the investor to update, in a small window that opens and closes by a flag in the store.
 * Closing only sends an action, and the window goes when the flag changes.
 */
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { Modal } from '#/components/windows/Modal/Modal';
import { appVersionDeprecatingModal, getStoreUrl } from '#/state/app_version';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { AppVersions } from '../AppVersions/AppVersions';

const options = {
  selectors: { isOpen: appVersionDeprecatingModal.isOpen },
  dispatch: { close: appVersionDeprecatingModal.close },
} satisfies ConnectOptions;

function Reminder({ isOpen, close }: BoundProps<typeof options>) {
  // Any value of the flag other than true counts as closed. `close` is wrapped, so that it never
  // gets a press event as its argument.
  return (
    <Modal
      isOpen={isOpen === true}
      onClose={() => close()}
      title="Ваша версия приложения скоро устареет"
      small
    >
      <AppVersions />
      <ButtonsList wide>
        <Button text="Отмена" type="secondary" onClick={() => close()} />
        <Button text="Обновить" href={getStoreUrl()} />
      </ButtonsList>
    </Modal>
  );
}

/** Reminds the investor to update the app while the installed version still works. */
export const AppVersionDeprecatingModal = connectFunctionalComponent(Reminder, options);
