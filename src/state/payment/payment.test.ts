import { getToken } from '#/api/client/token';
import { hasPushPermission, notifyLater } from '#/platform/notifications';
import { setOs } from '#/platform/os';
import { savePicture } from '#/platform/photos';
import { settings } from '#/settings';
import { eventually, settled, startStore, useLog, useSandbox } from '#test/testStore';

import { infoHandler } from '../account';
import { AccountType } from '../account/enums';
import { getToasts } from '../framework';
import { selectField } from '../framework/form/selectors';

import {
  downloadQrCode,
  downloadQrCodeModalHandler,
  sbpPaymentFormHandler,
  sbpPaymentHandler,
} from './';

jest.mock('#/platform/photos', () => ({ savePicture: jest.fn() }));
jest.mock('#/platform/notifications');

const platform = useSandbox();
const log = useLog();

const { formName, formChangeField } = sbpPaymentFormHandler;

describe('the amount of a top-up', () => {
  const TOO_MUCH = 'Значение не должно быть больше';
  const TOO_LITTLE = 'Значение должно быть больше 10 ₽';

  it.each([
    [AccountType.Regular, '990000', undefined],
    [AccountType.Regular, '990000,01', `${TOO_MUCH} 990 000 ₽`],
    [AccountType.Premium, 1_000_000, undefined],
    [AccountType.Premium, 1_000_001, `${TOO_MUCH} 1 000 000 ₽`],
    [undefined, 1_000_001, `${TOO_MUCH} 1 000 000 ₽`],
    [AccountType.Regular, '9,99', TOO_LITTLE],
    [AccountType.Regular, 10, undefined],
    [AccountType.Regular, -50, 'Значение должно быть положительным'],
    [AccountType.Regular, ',5', 'Необходимо ввести корректное число'],
  ])('with account type %s, %s gives %s', async (type, amount, message) => {
    const { store } = await startStore({});
    if (type) {
      store.dispatch(infoHandler.update({ data: { id: 1, account_type: type } as never }));
    }
    store.dispatch(formChangeField('amount', 100));
    store.dispatch(formChangeField('amount', amount));
    const { error } = selectField(store.getState(), formName, 'amount');
    expect(error?.replaceAll('\u00a0', ' ')).toBe(message);
  });

  it.each([
    ['1 000', 1000],
    ['10.', 10],
    ['5000,55', 5000.55],
  ])('is sent as a number: %s', async (typed, amount) => {
    const { store, until } = await startStore({});
    store.dispatch(formChangeField('amount', typed));
    store.dispatch(sbpPaymentFormHandler.submit({ amount: typed }));
    await until((state) => sbpPaymentHandler.selector(state).url);
    expect(platform.current.requests.at(-1)?.body).toEqual({ amount });
    expect(sbpPaymentHandler.selector(store.getState())).toMatchObject({ amount });
  });
});

describe('saving a QR code', () => {
  beforeEach(() => setOs('android'));
  afterAll(() => setOs(undefined));

  const isConfirmed = (state: object) => downloadQrCodeModalHandler.isOpen(state as never) === true;

  it.each([
    ["the platform's own picture with the investor's token", '/qr?id=5', true],
    ["another host's picture without it", 'https://pictures.example/qr', false],
  ])('loads %s', async (_, path, isOwn) => {
    const uri = isOwn ? settings.platformAddress + path : path;
    const { store, until } = await startStore({});
    store.dispatch(downloadQrCode({ uri }));
    await until(isConfirmed);
    const token = encodeURIComponent((await getToken())!);
    const address = isOwn ? `${uri}&access_token=${token}` : uri;
    expect(savePicture).toHaveBeenCalledWith(expect.objectContaining({ address }));
    expect(notifyLater).not.toHaveBeenCalled();
  });

  it('writes one file at a time, and says what has failed', async () => {
    let fail = (_: Error) => {};
    jest
      .mocked(savePicture)
      .mockImplementationOnce(() => new Promise((_, reject) => (fail = reject)));
    const { store, until } = await startStore({});
    const save = () => store.dispatch(downloadQrCode({ uri: 'https://pictures.example/qr' }));
    save();
    await eventually(() => jest.mocked(savePicture).mock.calls.length > 0);
    save();
    fail(new Error('The disk is full'));
    await until((state) => getToasts(state).length > 0);
    expect(getToasts(store.getState())[0]).toMatchObject({ title: 'Не удалось сохранить QR код' });
    expect(savePicture).toHaveBeenCalledTimes(1);
    expect(isConfirmed(store.getState())).toBe(false);
    expect(log.at(-1)?.level).toBe('error');
    save();
    await until(isConfirmed);
  });

  it.each([
    ['with a notification and a window', true],
    ['without a word if it may not send notifications', false],
  ])('ends on iPhones %s', async (_, isAllowed) => {
    setOs('ios');
    jest.mocked(hasPushPermission).mockResolvedValue(isAllowed);
    const { store } = await startStore({});
    store.dispatch(downloadQrCode({ uri: 'https://pictures.example/qr' }));
    await eventually(() => jest.mocked(hasPushPermission).mock.results.length > 0);
    await eventually(() => isConfirmed(store.getState()) === isAllowed);
    await settled();
    expect(jest.mocked(notifyLater).mock.calls).toHaveLength(isAllowed ? 1 : 0);
    expect(isConfirmed(store.getState())).toBe(isAllowed);
  });
});
