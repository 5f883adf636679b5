import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { Link } from '#/components/text/Link/Link';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { navigateBack, type ScreenProps } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { cancelRestructFormHandler, getDeclinedRestructurings } from '#/state/portfolio';

import { styles } from './styles';

const options = {
  selectors: { declined: getDeclinedRestructurings },
  form: cancelRestructFormHandler,
  formItem: ({ route }: ScreenProps<'cancel-restruct'>) => route.params.loan_id,
  includeFormValues: false,
} satisfies ConnectOptions;

function CancelRestruct({
  route: { params },
  declined,
  customSubmit,
  formBusy,
  formSubmitting,
  formAlert,
}: ScreenProps<'cancel-restruct'> & BoundProps<typeof options>) {
  return (
    <BlankPage white header={<PageHeader title="Отказ от реструктуризации" allowBackNavigation />}>
      <View style={styles.content}>
        <TextParagraph>
          При отказе от реструктуризации платформа Tolvaro прекращает обслуживание Вашей части долга
          по займу и присваивает ей статус "Дефолт". Вы сможете самостоятельно осуществлять процесс
          взыскание долга у заемщика, в том числе в судебном порядке.
        </TextParagraph>
        <TextParagraph>
          При согласии с реструктуризацией платформа продолжит управление займом в полном объеме в
          соответствии с{' '}
          <Link inline href="/doc-view/rules">
            "Правилами инвестиционной платформы”
          </Link>
          .
        </TextParagraph>
        <ButtonsList wide>
          <Button text="Отмена" loading={formSubmitting} onClick={() => navigateBack()} />
          <Button
            type="error"
            text="Всё равно отказаться"
            loading={formBusy}
            // A refusal whose answer was lost may turn out to be done while the investor is here again.
            disabled={declined.includes(String(params.loan_id))}
            onClick={() => customSubmit({ loan_id: params.loan_id })}
          />
        </ButtonsList>
        <FormAlert error={formAlert} />
      </View>
    </BlankPage>
  );
}

/** Explains what follows if the investor refuses a loan's new terms, and lets them do so. */
export const CancelRestructScreen = connectFunctionalComponent(CancelRestruct, options);
