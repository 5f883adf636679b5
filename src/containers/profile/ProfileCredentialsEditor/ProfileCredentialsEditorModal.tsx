import { Modal } from '#/components/windows/Modal/Modal';
import { useModalManagerOpenState } from '#/components/windows/ModalManager/ModalManager';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { profileCredentialsHandler } from '#/state/profile';

import { DetailsRenewal, ProfileCredentialsEditorScreen } from './ProfileCredentialsEditorScreen';

const options = {
  selectors: {
    isOpen: profileCredentialsHandler.isOpen,
    isSaving: profileCredentialsHandler.formSubmitting,
  },
  dispatch: { closeModal: () => profileCredentialsHandler.close() },
} satisfies ConnectOptions;

function EditorModal({ isOpen, isSaving, closeModal }: BoundProps<typeof options>) {
  const openState = useModalManagerOpenState('profile-credentials', isOpen === true);
  return (
    <>
      {isOpen && <DetailsRenewal />}
      <Modal
        wide
        isOpen={openState}
        // A tapped notification would otherwise close it below the question for the code, and what was typed would be lost.
        onClose={isSaving ? undefined : closeModal}
        title="Банковские реквизиты"
      >
        <ProfileCredentialsEditorScreen noScreen onClose={closeModal} />
      </Modal>
    </>
  );
}

/** The editor of the bank details in a window, for a screen that needs them. */
export const ProfileCredentialsEditorModal = connectFunctionalComponent(EditorModal, options);
