import {
  apiQualificationPassport,
  type InvestorType,
  type Passport,
  type PassportPages,
} from '#/api/qualification';
import type { LocalFile } from '#/platform/formFile';
import { equals } from '#/utils/equals';

import { sendSimpleEvent } from '../events';
import {
  change,
  changeNow,
  objectHandler,
  put,
  simpleFormHandler,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';
import { FORM_ERROR } from '../framework/form/messages';
import { uploadFileSaga } from '../profile/uploadFile';

import { applyAnswer, getWizardPassport, PREFIX, STAGE_SUBMIT } from './wizardState';

type PageField = keyof PassportPages;

type PageUpload = { number: number; isRunning: boolean; error?: string };

/**
 * The latest upload of each page for which the investor has chosen a picture since the passport stage was opened. The
 * answers to all others are dropped.
 */
export const passportUploadsHandler = objectHandler<{ [Field in PageField]?: PageUpload }>(
  PREFIX,
  'passport_uploads',
);

/** Drops the uploads when the passport stage closes, with their errors. */
export const forgetPassportUploads = () => passportUploadsHandler.update();

/** Submits the passport, and as whom the investor registers. */
export const qualPersonalHandler = simpleFormHandler(
  PREFIX,
  'qualPersonal',
  apiQualificationPassport,
  {
    ...STAGE_SUBMIT,
    validation: {
      v2: {
        extraValidate({ main_page_id, address_page_id }, messages) {
          if (!main_page_id || !address_page_id) {
            messages[FORM_ERROR] = 'Необходимо загрузить скан паспорта';
          }
        },
        debug: true,
      },
    },
    apiConvertValues: ({ type, values }: { type: InvestorType; values: Passport }) => ({
      ...values,
      type,
    }),
    *onSuccess(answer): Step {
      yield* put(sendSimpleEvent('investor--passport-confirm'));
      yield* applyAnswer(answer);
    },
  },
);

/** Fills the passport form with what the platform knows, except for pages of which there is a new picture. */
export const fillPassportHandler = simpleSagaHandler(PREFIX, 'FILL_PASSPORT', function* fill() {
  yield* change((state) => {
    const form: Readonly<Record<string, unknown>> = qualPersonalHandler.formValues(state) ?? {};
    const chosen = passportUploadsHandler.selector(state);
    const news = Object.entries(getWizardPassport(state) ?? {}).filter(
      ([field, value]) => !Object.hasOwn(chosen, field) && !equals(form[field], value),
    );
    return news.length > 0 ? qualPersonalHandler.formChange(Object.fromEntries(news)) : undefined;
  });
});

const FAILED = 'Ошибка загрузки файла';

let lastNumber = 0;

type PageFile = { file: LocalFile; docType: string; field: PageField };

/** Uploads a page of the passport. Until it is there, the form has no such page: the old one must not be submitted. */
function* uploadPage({ value: { file, docType, field } }: { value: PageFile }): Step {
  const number = (lastNumber += 1);
  const isLatest = (state: StoreState) =>
    passportUploadsHandler.selector(state)[field]?.number === number;
  const note = (upload: Omit<PageUpload, 'number'>) =>
    passportUploadsHandler.update({ [field]: { number, ...upload } });
  const setPage = (id: number | undefined) => qualPersonalHandler.formChangeField(field, id);

  yield* changeNow({
    ...note({ isRunning: true }),
    followedBy: [setPage(undefined), qualPersonalHandler.update({ error: undefined })],
  });
  const { status, id, error } = yield* uploadFileSaga(file, docType);
  yield* put(sendSimpleEvent('investor-passport-uploaded'));
  yield* change((state) => {
    if (!isLatest(state)) {
      return undefined;
    }
    return status === 'OK'
      ? { ...note({ isRunning: false }), followedBy: [setPage(id)] }
      : note({ isRunning: false, error: error ? `${FAILED}: ${error}` : FAILED });
  });
}

export const uploadPassportHandler = simpleSagaHandler(PREFIX, 'UPLOAD_PASSPORT', uploadPage);

/** Uploads the page with the photograph. */
export const uploadPassportMain = (file: LocalFile) =>
  uploadPassportHandler.action({ file, docType: 'passport-main', field: 'main_page_id' });

/** Uploads the page with the registered address. */
export const uploadPassportAddress = (file: LocalFile) =>
  uploadPassportHandler.action({ file, docType: 'passport-address', field: 'address_page_id' });

/** A suggestion of the service that knows companies, addresses and offices. */
export type Suggestion = { value: string; data?: Readonly<Record<string, unknown>> };

/** Takes over the office that has issued the passport. */
export const selectFmsHandler = simpleSagaHandler(
  PREFIX,
  'SELECT_FMS_UNIT',
  ({ suggestion: { data } }: { suggestion: Suggestion }) =>
    put(
      qualPersonalHandler.formChange({
        passport_issued_code: data?.code,
        passport_issued_by: data?.name,
      }),
    ),
  { key: 'suggestion' },
);

export const selectAddressHandler = simpleSagaHandler(
  PREFIX,
  'SELECT_ADDRESS',
  ({ suggestion: { data } }: { suggestion: Suggestion }) =>
    put(qualPersonalHandler.formChangeField('address_data', JSON.stringify(data))),
  { key: 'suggestion' },
);
