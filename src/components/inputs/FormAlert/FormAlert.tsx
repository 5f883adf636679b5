import { useContext, type Ref } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';

import { useFailureReport } from '#/components/blocks/ToastList/useFailureReport';
import { ErrorIcon, WarningIcon } from '#/components/icons/Icons';
import { keepAmounts } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { UNEXPECTED_FAILURE, type StoreState } from '#/state/framework';
import { UNKNOWN_REFUSAL } from '#/state/framework/form/messages';
import { isRefusalExplained } from '#/state/framework/form/selectors';
import { FormContext } from '#/state/framework/form/withForm';
import { useAnnouncement } from '#/utils/useAnnouncement';

import { styleBuilder } from './styles';

export type FormAlertProps = {
  error?: string | null;
  /** Shown while there is no error. */
  warning?: string | null;
};

function Alert({ error, warning, ref }: FormAlertProps & { ref?: Ref<View> }) {
  const styles = styleBuilder.use();
  const text = error || warning;
  useAnnouncement(text ?? undefined);

  if (!text) {
    return null;
  }
  return (
    <View ref={ref} style={styles.row} accessibilityRole="alert">
      <View style={styles.icon}>{error ? <ErrorIcon /> : <WarningIcon />}</View>
      <Text style={[styles.text, error ? styles.text__error : styles.text__warning]}>
        {keepAmounts(text)}
      </Text>
    </View>
  );
}

/** Says that the platform refused the form for an unknown reason, unless a field has already said what is wrong. */
function UnknownRefusal({ form, error, warning }: FormAlertProps & { form: string }) {
  const isExplained = useSelector((state: StoreState) => isRefusalExplained(state, form));
  return <Alert error={isExplained ? null : error} warning={warning} />;
}

/** Says that a submit has failed for an unknown reason. */
function UnexpectedFailure(props: FormAlertProps) {
  // After a lost answer, everything is loaded again. On a bad line that fails, too, and must not cover the form's buttons.
  const removesLaterToasts = props.error !== UNEXPECTED_FAILURE;
  return <Alert {...props} ref={useFailureReport({ removesLaterToasts })} />;
}

/** An error or a warning above the buttons of a form. */
export function FormAlert(props: FormAlertProps) {
  const form = useContext(FormContext);
  // A further line may say that the work was perhaps done all the same.
  if (props.error?.startsWith(UNEXPECTED_FAILURE)) {
    return <UnexpectedFailure {...props} />;
  }
  return form !== undefined && props.error === UNKNOWN_REFUSAL ? (
    <UnknownRefusal form={form} {...props} />
  ) : (
    <Alert {...props} />
  );
}
