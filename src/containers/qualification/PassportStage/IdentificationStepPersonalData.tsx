import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { BlockSelectionButton } from '#/components/choices/BlockSelectionButton/BlockSelectionButton';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { WizardTitle } from '#/components/text/WizardTitle/WizardTitle';
import { Modal } from '#/components/windows/Modal/Modal';
import { sendSimpleEvent } from '#/state/events';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import {
  fillPassportHandler,
  forgetPassportUploads,
  getWizardPassport,
  InvestorType,
  passportUploadsHandler,
  qualPersonalHandler,
  uploadPassportAddress,
  uploadPassportMain,
} from '#/state/wizard';

import { PassportPage } from './PassportPage';
import { styleBuilder } from './styles';

const EXAMPLE_MAIN = require('#/img/passport_example_1.png') as number;
const EXAMPLE_ADDRESS = require('#/img/passport_example_2.png') as number;

const options = {
  selectors: {
    passport: getWizardPassport,
    uploads: passportUploadsHandler.selector,
    submittedType: (state: StoreState) => qualPersonalHandler.formSubmittingValues(state)?.type,
  },
  dispatch: {
    uploadPassportMain,
    uploadPassportAddress,
    forgetPassportUploads,
    fillPassport: fillPassportHandler.action,
    sendSimpleEvent,
  },
  form: qualPersonalHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

const WAYS = [
  {
    type: InvestorType.INDIVIDUAL,
    button: 'Продолжить как физ. лицо',
    title: 'При регистрации как физ. лицо',
    description:
      'Вам не нужно будет самостоятельно декларировать и уплачивать налог с полученного дохода от инвестиций, это сделают заемщики. Для инвестирования сумм более 600 тыс. руб. в год необходимо будет подтвердить статус квалифицированного инвестора.',
  },
  {
    type: InvestorType.COMPANY,
    button: 'Продолжить как юр. лицо',
    title: 'При регистрации как юр. лицо (включая ИП)',
    description:
      'Налог с полученного от инвестиций дохода необходимо будет задекларировать и оплатить самостоятельно. Ограничений по сумме инвестирования нет.',
  },
];

type Props = BoundProps<typeof options>;

/** Tells the web analytics of a visit, and brings what the platform knows of the passport into the form. */
function useVisit(props: Props) {
  const { passport } = props;
  const begin = useEffectEvent(() => props.sendSimpleEvent('investor--view-passport-editor'));
  const end = useEffectEvent(() => props.forgetPassportUploads());
  const fill = useEffectEvent(() => props.fillPassport());
  useEffect(() => {
    begin();
    return () => end();
  }, []);
  // eslint-disable-next-line react/exhaustive-effect-dependencies -- the task reads the passport from the store
  useEffect(() => fill(), [passport]);
}

/** The window that explains the choice. It closes after a failed submit, because the stage below says what was wrong. */
function useChooser(isSubmitting = false) {
  const chooser = useState(false);
  const [wasSubmitting, setSubmitting] = useState(isSubmitting);
  if (wasSubmitting !== isSubmitting) {
    setSubmitting(isSubmitting);
    if (!isSubmitting) {
      chooser[1](false);
    }
  }
  return chooser;
}

function PersonalData(props: Props) {
  const { uploads, submittedType, field, handleSubmit, formBusy, formSubmitting, formError } =
    props;
  const styles = styleBuilder.use();
  const [isChooserOpen, setChooserOpen] = useChooser(formSubmitting);
  useVisit(props);

  const stateOf = (type: InvestorType) => {
    const isOtherSent = formSubmitting && submittedType !== type;
    return {
      loading: formBusy && !isOtherSent,
      disabled: props.pristine || props.invalid || isOtherSent,
    };
  };
  const submitAs = (type: InvestorType) =>
    handleSubmit(qualPersonalHandler.submitExt(type, 'type'));

  return (
    <View style={styles.stage}>
      <WizardTitle>Для прохождения идентификации, пожалуйста, загрузите паспорт.</WizardTitle>
      <TextParagraph noMargin>
        На фотографии (скане) паспорта обязательно должны присутствовать первый разворот (1-2
        страницы паспорта) и регистрация (3-4 страницы паспорта). Фотография (скан) паспорта должна
        быть цветной, в хорошем качестве и легко читаема.
      </TextParagraph>
      <PassportPage
        name={field('main_page_id')}
        text="Разворот с фотографией"
        example={EXAMPLE_MAIN}
        upload={uploads.main_page_id}
        disabled={formSubmitting}
        onUpload={props.uploadPassportMain}
      />
      <PassportPage
        name={field('address_page_id')}
        text="Разворот с регистрацией"
        example={EXAMPLE_ADDRESS}
        upload={uploads.address_page_id}
        disabled={formSubmitting}
        onUpload={props.uploadPassportAddress}
      />
      {/* Not `formAlert`: the form's own check would ask for the passport before the investor has done anything. */}
      <FormAlert error={formError} />
      <ButtonsList vertical wide narrow>
        {WAYS.map(({ type, button }) => (
          <Button key={type} text={button} {...stateOf(type)} onClick={submitAs(type)} />
        ))}
        <Button
          type="link"
          text="Какой статус мне подойдет?"
          onClick={() => setChooserOpen(true)}
        />
      </ButtonsList>
      <Modal
        isOpen={isChooserOpen}
        onClose={() => setChooserOpen(false)}
        accessibilityLabel="Какой статус мне подойдет?"
      >
        {WAYS.map(({ type, title, description }) => (
          <BlockSelectionButton
            key={type}
            title={title}
            description={description}
            value={type}
            {...stateOf(type)}
            onChange={submitAs(type)}
          />
        ))}
        <Button text="Продолжить" onClick={() => setChooserOpen(false)} />
      </Modal>
    </View>
  );
}

/** The stage at which investors photograph their passport, and choose as whom they register. */
export const IdentificationStepPersonalData = connectFunctionalComponent(PersonalData, options);
