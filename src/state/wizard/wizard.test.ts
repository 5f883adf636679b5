import { registerSessionCounter } from '#/api/client/session';
import { registerTokenProvider } from '#/api/client/token';
import { currentPlace, isOpenInPrivate, navigate } from '#/routing/navigate';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { accountHandler } from '../account';
import { getEventsQueue } from '../events';
import { clearGlobalFetchStates, isFormValid, resetAccount, type StoreState } from '../framework';

import {
  fillPassportHandler,
  forgetPassportUploads,
  getWizardState,
  InvestorStage,
  InvestorType,
  leaveMismatchHandler,
  openIdentificationModalHandler,
  openQualificationWizardHandler,
  passportUploadsHandler,
  qualAgreementHandler,
  qualCompanyFallbackHandler,
  qualCompanyHandler,
  qualHandler,
  qualMatchingModalHandler,
  qualNavigationHandler,
  qualPassportDeleteHandler,
  qualPersonalHandler,
  qualStatusConfirmationModalHandler,
  qualStatusHandler,
  QualificationStatus,
  selectCompanyHandler,
  uploadPassportMain,
  wizardPassportNotUploadModalHandler,
  wizardPassportVerificationModalHandler,
} from './';

jest.mock('#/routing/navigate', () => ({
  ...jest.requireActual('#/routing/navigate'),
  currentPlace: jest.fn(),
  isOpenInPrivate: jest.fn(),
  navigate: jest.fn(),
}));
// The phone's own forms can't be written by Node.
jest.mock('#/platform/formFile', () => ({
  formFile: async ({ uri, name, type }: Record<string, string>) =>
    new File([uri!], name!, { type }),
}));

const platform = useSandbox();
const log = useLog();

const API = '/invest/api';

const NEW = 5000;
const AT_COMPANY = 3058;
const AT_AGREEMENT = 5021;
const AT_STATUS = 5031;
const AT_BALANCE = 5041;

/** Starts the app for an investor. */
async function start(id: number) {
  const { access } = platform.current.world.signIn(id);
  registerTokenProvider(async () => access);
  const app = await startStore({});
  const account = platform.current.world.accounts.find(({ info }) => info.id === id)!;
  const { dispatch, getState } = app.store;
  const load = async () => {
    dispatch(qualHandler.fetchUpdate());
    await app.until((state) => qualHandler.ready(state) && !qualHandler.isFetching(state));
  };
  return {
    ...app,
    account,
    dispatch,
    load,
    read: <Value>(select: (state: StoreState) => Value) => select(getState()),
  };
}

const requestsTo = (path: string) =>
  platform.current.requests.filter((request) => request.path === API + path);

/** Keeps an answer back until the returned function is called. */
function holdNext(route: string) {
  let letGo = () => {};
  const hold = new Promise<void>((resolve) => (letGo = resolve));
  platform.current.interfere(route, { hold, times: 1 });
  return letGo;
}

const photo = (name: string) => ({ uri: `file:///photos/${name}`, name, type: 'image/jpeg' });

describe('a page of the passport', () => {
  const page = (state: StoreState) => qualPersonalHandler.formValues(state)?.main_page_id;

  it('is the one that was chosen last, however late the answers come', async () => {
    const { dispatch, until, read } = await start(NEW);
    dispatch(uploadPassportMain(photo('first.jpg')));
    await until(page);
    const answerSecond = holdNext(`POST ${API}/upload`);
    dispatch(uploadPassportMain(photo('second.jpg')));
    expect(read(page)).toBeUndefined();
    await eventually(() => requestsTo('/upload').length === 2);
    dispatch(uploadPassportMain(photo('third.jpg')));
    await until(page);
    const third = read(page);

    answerSecond();
    await answered(requestsTo('/upload')[1]);
    expect(read(page)).toBe(third);
    expect(platform.current.world.accounts.at(-5)?.documents[Number(third) - 1]?.filename).toBe(
      'third.jpg',
    );
  });

  it.each([
    ['the stage was closed', forgetPassportUploads],
    ['the investor signed out', resetAccount],
  ])('is left out if %s before the answer came', async (_, leave) => {
    let session = 1;
    registerSessionCounter(() => session);
    const { dispatch, read } = await start(NEW);
    const answer = holdNext(`POST ${API}/upload`);
    dispatch(uploadPassportMain(photo('first.jpg')));
    await eventually(() => requestsTo('/upload').length === 1);
    session += Number(leave === resetAccount);
    dispatch(leave());
    answer();
    await answered(requestsTo('/upload')[0]);
    expect(read(page)).toBeUndefined();
    expect(read(passportUploadsHandler.selector)).toEqual({});
    // The web analytics hear of the upload, unless its investor is gone.
    await eventually(() => read(getEventsQueue).length === Number(leave !== resetAccount));
    registerSessionCounter(() => 0);
  });

  it("isn't replaced by the one that the platform knows already", async () => {
    const { dispatch, load, read, account } = await start(AT_STATUS);
    Object.assign(account.identification.passport!, { main_page_id: 7, address_page_id: 8 });
    await load();
    dispatch(fillPassportHandler.action());
    expect(read(page)).toBe(7);
    const answer = holdNext(`POST ${API}/upload`);
    dispatch(uploadPassportMain(photo('new.jpg')));
    dispatch(fillPassportHandler.action());
    expect(read(qualPersonalHandler.formValues)).toMatchObject({ address_page_id: 8 });
    expect(read(page)).toBeUndefined();
    answer();
  });

  it.each([
    {
      what: 'names no document',
      body: { status: 'OK', documents: {} },
      message: 'Ошибка загрузки файла: Не удалось загрузить файл',
      logged: [],
    },
    {
      what: 'is missing',
      body: '',
      message: 'Ошибка загрузки файла',
      logged: ['SUBMIT uploadFileSaga error'],
    },
  ])('has an error until another picture is chosen if the answer $what', async (its) => {
    const { dispatch, until, read } = await start(NEW);
    const error = () => read(passportUploadsHandler.selector).main_page_id?.error;
    platform.current.interfere(`POST ${API}/upload`, { body: its.body, times: 1 });
    dispatch(uploadPassportMain(photo('first.jpg')));
    await until(error);
    expect(error()).toBe(its.message);
    expect(log.flatMap(({ level, message }) => (level === 'error' ? [message] : []))).toEqual(
      its.logged,
    );
    dispatch(uploadPassportMain(photo('second.jpg')));
    expect(error()).toBeUndefined();
    await until(page);
  });
});

describe('the shown stage', () => {
  const shown = (state: StoreState) => getWizardState(state)?.currentStage;
  const { AGREEMENT, STATUS, BALANCE } = InvestorStage;

  it.each([
    {
      when: 'stays when the open wizard is loaded again',
      isOpen: true,
      stage: BALANCE,
      expected: STATUS,
    },
    { when: 'follows the platform', isOpen: true, stage: AGREEMENT, expected: AGREEMENT },
    {
      when: 'is the latest one when the wizard was closed',
      isOpen: false,
      stage: BALANCE,
      expected: BALANCE,
    },
  ])('$when', async ({ isOpen, stage, expected }) => {
    jest.mocked(isOpenInPrivate).mockReturnValue(isOpen);
    const { dispatch, load, read, account } = await start(AT_BALANCE);
    await load();
    dispatch(qualNavigationHandler.action(STATUS));
    account.stage = stage;
    dispatch(clearGlobalFetchStates());
    await load();
    expect(read(shown)).toBe(expected);
  });

  it("isn't turned back by a load that began before a stage was submitted", async () => {
    const { dispatch, load, read, until } = await start(AT_COMPANY);
    await load();
    const answerLoad = holdNext(`GET ${API}/qualification`);
    dispatch(qualHandler.fetchUpdate());
    await eventually(() => requestsTo('/qualification').length === 2);
    dispatch(qualCompanyFallbackHandler.submit({}));
    await until((state) => shown(state) === InvestorStage.AGREEMENT);
    answerLoad();
    await answered(requestsTo('/qualification')[1]);
    expect(read(shown)).toBe(InvestorStage.AGREEMENT);
    expect(read(qualHandler.isFetching)).toBe(false);
  });

  it('is the next one if the platform has taken a submit, but its answer was lost', async () => {
    const { dispatch, load, until } = await start(AT_COMPANY);
    await load();
    platform.current.interfere(`POST ${API}/qualification/company/fallback`, { lose: 'answer' });
    dispatch(qualMatchingModalHandler.open());
    dispatch(leaveMismatchHandler.action('asIndividual'));
    await until((state) => shown(state) === InvestorStage.AGREEMENT);
    await until((state) => qualMatchingModalHandler.isOpen(state) === false);
    expect(requestsTo('/qualification/company/fallback')).toHaveLength(1);
  });
});

describe('a step whose answer was lost', () => {
  /** Signs the agreement with a code that is confirmed already. */
  function agree() {
    const { world } = platform.current;
    const { phone } = world.accounts.find(({ info: { id } }) => id === AT_AGREEMENT)!.info;
    const sms_id = world.sendSms(phone, 'qualification-agreement');
    world.confirmSms(sms_id, world.sms.at(-1)!.code);
    const consent = { confirm_rules: true, confirm_tax_resident: true };
    return { ...consent, confirm_electronic_signature: true, sms_id };
  }

  it.each([
    ['company/fallback', AT_COMPANY, qualCompanyFallbackHandler, () => ({})],
    ['passport/reupload', AT_COMPANY, qualPassportDeleteHandler, () => ({})],
    ['agreement', AT_AGREEMENT, qualAgreementHandler, agree],
    [
      'status',
      AT_STATUS,
      qualStatusHandler,
      () => ({ action: QualificationStatus.LATER, values: {} }),
    ],
  ] as const)('is sent once, and the next one is shown: %s', async (path, id, form, makeValues) => {
    const { dispatch, load, read, until, account } = await start(id);
    await load();
    const { stage } = account;
    platform.current.interfere(`POST ${API}/qualification/${path}`, { lose: 'answer' });
    const undo = platform.current.interfere(`GET ${API}/qualification`, { status: 500 });
    const values = makeValues();
    const submit = () => dispatch(form.submit(values as never));
    submit();
    await until((state) => form.formSubmitting(state) === false);
    expect(read(form.formError)).toMatch(/Возможно, этот шаг уже пройден\.$/);
    submit();
    undo();
    await load();
    expect(requestsTo(`/qualification/${path}`)).toHaveLength(1);
    expect(read(getWizardState)?.stage).toBe(account.stage);
    expect(account.stage).not.toBe(stage);
  });

  it('leaves nothing of a passport in the store', async () => {
    const { dispatch, until, store } = await start(NEW);
    platform.current.interfere(`POST ${API}/qualification/passport_upload`, { lose: 'request' });
    const values = { passport_number: '45 00 123456' };
    dispatch(qualPersonalHandler.submit({ type: InvestorType.INDIVIDUAL, values }));
    await until(qualPersonalHandler.formSettling);
    await until((state) => qualPersonalHandler.formSubmitting(state) === false);
    expect(JSON.stringify(store.getState()['wizard-investor'])).not.toContain('123456');
  });
});

describe('a company', () => {
  const COMPANY = {
    value: 'ООО «Хлебный двор»',
    data: { type: 'LEGAL', inn: '9900000001', management: { name: 'Сорокина Анна Викторовна' } },
  };

  async function choose() {
    const app = await start(AT_COMPANY);
    await app.load();
    app.dispatch(selectCompanyHandler.action(COMPANY));
    app.dispatch(qualCompanyHandler.formChangeField('confirm', true));
    return app;
  }

  it('has to be chosen, and not only typed', async () => {
    const { dispatch, read } = await choose();
    const isValid = () => read((state) => isFormValid(state, qualCompanyHandler.formName));
    const field = {
      type: 'tq/form/MOUNT_FIELD',
      form: qualCompanyHandler.formName,
      field: 'company',
    };
    dispatch(field);
    expect(isValid()).toBe(true);
    dispatch(qualCompanyHandler.formChangeField('company', 'ООО «Хлебный»'));
    expect(isValid()).toBe(false);
  });

  const MISMATCH = { error_type: 'owner_not_matched' };

  it.each([
    ['an error in its data', { body: { status: 'error', error: 'Нет', data: MISMATCH } }],
    ['one level below', { body: { status: 'error', error: 'Нет', data: { data: MISMATCH } } }],
    ['status 400', { status: 400, body: { non_field_errors: ['Нет'], data: MISMATCH } }],
  ])('whose director is somebody else opens a window, also for %s', async (_, how) => {
    const { dispatch, until, read } = await choose();
    platform.current.interfere(`POST ${API}/qualification/company`, how);
    dispatch(
      qualCompanyHandler.submit(qualCompanyHandler.formValues(read((state) => state)) as never),
    );
    await until((state) => qualMatchingModalHandler.isOpen(state) === true);
    await until(qualCompanyHandler.formError);
    expect(read(qualCompanyHandler.formError)).toBe('Нет');

    dispatch(selectCompanyHandler.action({ ...COMPANY, value: 'ООО «Другой двор»' }));
    await until((state) => !qualCompanyHandler.formError(state));
  });

  it('that is refused leaves one way out at a time', async () => {
    const { dispatch, until, account } = await choose();
    dispatch(leaveMismatchHandler.action('withOtherPassport'));
    dispatch(leaveMismatchHandler.action('asIndividual'));
    await until((state) => Number(getWizardState(state)?.stage) === 0);
    await answered(requestsTo('/qualification/passport/reupload')[0]);
    expect(requestsTo('/qualification/company/fallback')).toEqual([]);
    expect(account.identification.type).toBe(2);
    await until((state) => getWizardState(state)?.passport === undefined);
  });
});

describe('what the platform has read in a passport', () => {
  const [PERSON, NUMBER] = ['Сорокина', '45 00 000017'];
  const page = photo('first.jpg');

  it.each([
    ['GET /qualification', qualHandler.fetchUpdate()],
    ['POST /upload', uploadPassportMain(page)],
    [
      'POST /qualification/passport_upload',
      qualPersonalHandler.submit({ type: InvestorType.INDIVIDUAL, values: {} }),
    ],
    ['POST /qualification/company', qualCompanyHandler.submit({} as never)],
  ])('stays out of the log if %s is refused with it', async (route, action) => {
    const { dispatch } = await start(AT_COMPANY);
    const [method, path = ''] = route.split(' ');
    const error = `${PERSON}, паспорт ${NUMBER}`;
    const statuses = [200, 400, 404, 500];
    for (const status of statuses) {
      const body = { status: 'error', error, detail: error, passport_number: { error } };
      platform.current.interfere(`${method} ${API}${path}`, { status, body, times: 1 });
      dispatch(action);
      await eventually(() => requestsTo(path).length > statuses.indexOf(status));
      await answered(requestsTo(path)[statuses.indexOf(status)]);
    }
    const lines = JSON.stringify(log, (_, value: unknown) =>
      value instanceof Error ? [value.message, Object.entries(value)] : value,
    );
    expect(lines).toContain('***');
    expect(lines).not.toMatch(new RegExp(`${PERSON}|${NUMBER}`));
  });
});

describe('an investor who wants to invest, and', () => {
  it.each([
    {
      name: 'has uploaded no passport, is led to that',
      stage: 0,
      isVerified: false,
      sees: wizardPassportNotUploadModalHandler,
    },
    {
      name: 'whose passport is being checked, reads that',
      stage: 11,
      isVerified: false,
      sees: wizardPassportVerificationModalHandler,
    },
    { name: 'is through, sees no window', stage: 31, isVerified: true, sees: undefined },
  ])('$name', async ({ stage, isVerified, sees }) => {
    const { dispatch, load, read, until, account } = await start(AT_STATUS);
    Object.assign(account, { stage });
    account.identification.isVerified = isVerified;
    await load();
    dispatch(openIdentificationModalHandler.action());
    await (sees ? until(sees.isOpen) : answered(requestsTo('/qualification')[0]));
    const windows = [wizardPassportNotUploadModalHandler, wizardPassportVerificationModalHandler];
    expect(windows.filter(({ isOpen }) => read(isOpen))).toEqual(sees ? [sees] : []);
  });

  it('has gone on to another screen before the answer, sees no window there', async () => {
    const { dispatch, read } = await start(AT_STATUS);
    jest.mocked(currentPlace).mockReturnValueOnce('the screen with the button');
    dispatch(openIdentificationModalHandler.action());
    await eventually(() => requestsTo('/qualification').length === 1);
    await answered(requestsTo('/qualification')[0]);
    expect(read(wizardPassportVerificationModalHandler.isOpen)).toBeFalsy();
  });

  it.each([
    ['the passport is verified', true],
    ['the app knows how far they are', false],
  ])('is let through as soon as %s', async (_, isKnown) => {
    const { dispatch, load, read, account } = await start(AT_STATUS);
    if (isKnown) {
      await load();
    }
    account.identification.isVerified = true;
    const goOn = jest.fn();
    dispatch(openIdentificationModalHandler.action(goOn));
    await eventually(() => goOn.mock.calls.length > 0);
    expect(read(wizardPassportVerificationModalHandler.isOpen)).toBeFalsy();
  });
});

describe('the entry "Квалификация"', () => {
  it.each([
    { who: 'who must be identified', qualification: { wizard: false }, leadsTo: ['qualification'] },
    {
      who: 'who is qualified',
      qualification: { wizard: true, passed: true, passed_type: 'education' },
      leadsTo: [],
    },
    {
      who: 'whose ground is unknown',
      qualification: { wizard: true, passed: true, passed_type: 'heir' },
      leadsTo: ['add-funds'],
    },
    {
      who: 'who may still prove it',
      qualification: { wizard: true },
      leadsTo: ['qualification', 'qualification'],
    },
  ])('leads an investor $who further', async ({ qualification, leadsTo }) => {
    const { dispatch, read } = await start(AT_BALANCE);
    dispatch(accountHandler.update({ data: { status: { qualification } } as never }));
    dispatch(openQualificationWizardHandler.action());
    await eventually(() => jest.mocked(navigate).mock.calls.length >= leadsTo.length);
    expect(jest.mocked(navigate).mock.calls.map(([name]) => name)).toEqual(leadsTo);
    expect(read(qualStatusConfirmationModalHandler.isOpen) === true).toBe(leadsTo.length === 0);
    expect(read(getWizardState)?.currentStage).toBe(leadsTo.length === 2 ? 31 : undefined);
  });
});
