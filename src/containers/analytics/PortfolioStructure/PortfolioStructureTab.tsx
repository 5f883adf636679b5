import { useMemo } from 'react';

import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Header } from '#/components/pages/Header/Header';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import { accountHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { COLOR_GREY, COLOR_PRIMARY, COLOR_PRIMARY_DARK, COLOR_SECONDARY } from '#/theme';

import { AssetsDonut, readAmount, type Asset } from './AssetsDonut';

const HINT =
  'Диаграмма показывает соотношение, в котором находятся активы, задействованные в инвестировании в данный момент, к свободным средствам';

type Balance = Partial<
  Record<'total' | 'invested' | 'reserved' | 'free' | 'safe' | 'nkd', number | undefined>
>;

/** The investor's money. Accrued interest comes last: it isn't paid yet, and has no part in the ring. */
function listAssets({ invested, reserved, free, safe, nkd }: Balance): Asset[] {
  return [
    {
      title: 'Инвестировано',
      color: COLOR_PRIMARY,
      amount: readAmount(invested),
      hint: 'Денежные средства, инвестированные в займы бизнесу, за вычетом потерь',
    },
    {
      title: 'В резерве',
      color: COLOR_PRIMARY_DARK,
      amount: readAmount(reserved),
      hint: 'Денежные средства в процессе инвестирования либо вывода на банковский счет',
    },
    {
      title: 'Свободно',
      color: COLOR_SECONDARY,
      amount: readAmount(free) - readAmount(safe),
      hint: 'Свободные денежные средства, доступные для инвестирования или вывода на банковский счет',
    },
    {
      title: 'В сейфе',
      color: COLOR_GREY,
      amount: readAmount(safe),
      hint: "Средства, доступные для вывода на банковский счет. Автоинвестирование не учитывает сумму 'В сейфе' при выдаче займов. Значение 'В сейфе' можно настроить в разделе 'Автоинвестирование'",
    },
    {
      title: 'НПД',
      color: '#34EAB9',
      amount: readAmount(nkd),
      hint: 'Накопленный процентный доход с момента последнего платежа по займу по настоящий момент (за вычетом НДФЛ для физических лиц).',
    },
  ];
}

const options = {
  selectors: { accountData: accountHandler.selector },
  fetch: { account: accountHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** What the investor's money consists of: lent, reserved, free. */
function StructureTab({ accountData, load, setRefreshControl }: Props) {
  useTabRefresh(setRefreshControl, load.isFetching, load.reload);
  const balance: Balance | undefined = accountData?.balance;
  const assets = useMemo(() => listAssets(balance ?? {}), [balance]);
  const slices = useMemo(() => assets.slice(0, -1), [assets]);
  return (
    <Block noMargin noDelimiter noPadding>
      <Header title="Структура активов" hint={HINT} />
      <Loaded load={load}>
        <AssetsDonut
          slices={slices}
          rows={assets}
          total={readAmount(balance?.total)}
          tooltipSpotMargin={6}
          tooltipFormatter="(value => formatAmount(value))"
        />
      </Loaded>
    </Block>
  );
}

export const PortfolioStructureTab = connectFunctionalComponent(StructureTab, options);
