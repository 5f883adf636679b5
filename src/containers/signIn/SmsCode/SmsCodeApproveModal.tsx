import { useEffect } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { Container } from '#/components/pages/Container/Container';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { Modal } from '#/components/windows/Modal/Modal';
import { useModalManagerOpenState } from '#/components/windows/ModalManager/ModalManager';
import { trackModalShown, useNetworkNotice } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { closeSmsDialog, confirmSmsDialog, form, getSmsState, retrySmsDialog } from '#/state/sms';
import { formatPhoneNumber } from '#/utils/format';
import { useTickTimerV2 } from '#/utils/useTickTimer';

import { CodeInputField } from './CodeInput';
import { ResendButton } from './ResendButton';
import { styleBuilder } from './styles';

const CODE_LENGTH = 4;

/** The layer of this window. It lies above all others, whose layer is 0. */
const SMS_CODE_APPROVE_MODAL_ZINDEX = 1000;

/** Seconds until another code can be requested. */
const PAUSE = 60;

const options = {
  selectors: { smsState: getSmsState, formValues: form.formValues },
  dispatch: { close: closeSmsDialog, confirm: confirmSmsDialog, onRetry: retrySmsDialog },
  rawForm: form,
} satisfies ConnectOptions;

type SmsCodeApproveModalProps = {
  /** Shows the button that asks for another code. */
  allowRetry?: boolean;
};

function Window({
  smsState: { isOpen, phone, smsId, loading, error },
  formValues: { code },
  field,
  invalid,
  close,
  confirm,
  onRetry,
  allowRetry,
}: SmsCodeApproveModalProps & BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const isNoticeOpen = useNetworkNotice();
  const openState = useModalManagerOpenState('sms-verify', isOpen, SMS_CODE_APPROVE_MODAL_ZINDEX);
  // Counted here and not in the window, whose content iOS mounts anew after another window has covered it.
  const [pause, restartPause] = useTickTimerV2(PAUSE, true, [smsId]);
  useEffect(() => {
    if (openState) {
      trackModalShown('sms-code-approval');
    }
  }, [openState]);

  // Sends a complete code once. `error` must not be a dependency, or a refused code would be sent again for ever.
  // `smsId` has to be one: a code that is typed while a new SMS is requested can only be sent when the new id is known.
  useEffect(() => {
    if (openState && smsId && !invalid && typeof code === 'string' && code.length === CODE_LENGTH) {
      confirm({ code });
    }
  }, [code, confirm, invalid, openState, smsId]);

  return (
    <Modal
      small
      // Null hides the window, and keeps what was typed.
      isOpen={isOpen && isNoticeOpen ? null : isOpen}
      title="Введите код подтверждения из SMS или PUSH"
    >
      {Boolean(phone) && (
        <TextParagraph align="center">
          Код подтверждения отправлен вам на номер{'\n'}
          <Text style={styles.phone}>{formatPhoneNumber(phone ?? '', '+7', '-')}</Text>
        </TextParagraph>
      )}
      <Container>
        <CodeInputField name={field('code')} size={CODE_LENGTH} hasError={Boolean(error)} />
      </Container>
      {allowRetry && (
        <ResendButton
          pause={pause}
          disabled={loading}
          onClick={() => {
            onRetry();
            restartPause();
          }}
        />
      )}
      <FormAlert error={error} />
      <ButtonsList wide>
        <Button type="secondary" text="Отмена" disabled={loading} onClick={() => close()} />
      </ButtonsList>
    </Modal>
  );
}

/** The window that asks for the code from an SMS, for any operation that has to be confirmed. */
export const SmsCodeApproveModal = connectFunctionalComponent(Window, options);
