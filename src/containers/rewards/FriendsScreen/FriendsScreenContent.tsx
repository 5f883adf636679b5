import type { ReactNode } from 'react';
import { View } from 'react-native';

import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { Link } from '#/components/text/Link/Link';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import { settings } from '#/settings';
import { accountHandler, copyToClipboard, infoHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import { bonusReferralStatsHandler, getBonusReferralStats } from '#/state/account_cashback';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { CURRENCY_RUB, formatAmountShortText, formatPercent } from '#/utils/format';

import { InviteButton } from './InviteButton';
import { styles } from './styles';

const options = {
  selectors: {
    referralStats: getBonusReferralStats,
    accountData: accountHandler.selector,
    accountInfo: infoHandler.selector,
  },
  dispatch: { copyToClipboard },
  fetch: { stats: bonusReferralStatsHandler, account: accountHandler, info: infoHandler },
} satisfies ConnectOptions;

/** What the investor gets of a friend's first top-up, and by how much that friend's yield rises, as fractions. */
const REWARD = 0.02;
const REWARD_OF_REGULAR = 0.01;
const BOOST_OF_FRIEND = 0.03;

const getDocLink = (kind: 'investor' | 'borrower') =>
  `${settings.platformAddress}/doc-view/investor_referral_${kind}_offer`;

const Bold = ({ children }: { children: ReactNode }) => <Text style={styles.bold}>{children}</Text>;

const Terms = ({ kind, children }: { kind: 'investor' | 'borrower'; children: ReactNode }) => (
  <View style={styles.terms}>
    <TextParagraph>{children}</TextParagraph>
    <Link href={getDocLink(kind)}>Подробные условия</Link>
  </View>
);

type Figures = { people: string; done: string; income: string };
type Counts = { invited?: number; activated?: number; bonus?: number };

const Figures = ({ titles, counts }: { titles: Figures; counts: Counts }) => (
  <DataTable
    boldTitles
    wideValues
    alignValuesToRight
    data={[
      { key: 'registrationsCount', title: titles.people, value: counts.invited },
      { key: 'investingCount', title: titles.done, value: counts.activated },
      { key: 'profitAmount', title: titles.income, value: formatAmountShortText(counts.bonus) },
    ]}
  />
);

function Friends(props: BoundProps<typeof options>) {
  const { referralStats: stats, accountData, accountInfo, load } = props;
  const { referral_code: code, referral_links: links } = accountData ?? {};
  const reward = accountInfo?.account_type === AccountType.Regular ? REWARD_OF_REGULAR : REWARD;
  return (
    <View style={styles.content}>
      {load.state === 'failed' && <LoadFailure onRetry={load.reload} />}
      <Terms kind="investor">
        Пригласите друга инвестировать через <Bold>Tolvaro</Bold> и получите {formatPercent(reward)}{' '}
        от суммы первого пополнения друга в виде кэшбека на инвестиционный счет. Друг получит
        повышение доходности для своего первого пополнения в виде +{formatPercent(BOOST_OF_FRIEND)}{' '}
        годовых сроком на 1 месяц. Вознаграждение вам и другу начисляется только при условии
        использования другом АИ с отключенным Сейфом. Кэшбек будет начислен по итогам месяца,
        следующего за месяцем первого пополнения друга. Количество друзей для бонусной программы не
        ограничено.
      </Terms>
      {code && (
        <TextParagraph
          onPress={() =>
            props.copyToClipboard({ data: code, successMessage: 'Код успешно скопирован!' })
          }
        >
          Сообщите код вашему другу, чтобы он мог воспользоваться им при регистрации в приложении и
          получить бонус <Bold>{code}</Bold>
        </TextParagraph>
      )}
      <Figures
        titles={{
          people: 'Инвесторов зарегистрировалось',
          done: 'Инвесторов проинвестировало',
          income: 'Доход от инвесторов',
        }}
        counts={{
          invited: stats?.investors_invited,
          activated: stats?.investors_activated,
          bonus: stats?.investors_bonus,
        }}
      />
      <InviteButton text="Пригласить инвестора" outlined />
      {links?.borrower && (
        <>
          <Terms kind="borrower">
            Пригласите предпринимателя получить финансирование для своего бизнеса через{' '}
            <Bold>Tolvaro</Bold> и получите 25 000 ₽ в виде вознаграждения на инвестиционный счет в
            случае выдачи кредита. Вознаграждение начисляется в следующем месяце после получения
            заемщиком траншей на общую сумму от 2 млн. {CURRENCY_RUB} АИ может быть выключен.
          </Terms>
          <Figures
            titles={{
              people: 'Заемщиков зарегистрировалось',
              done: 'Заемщиков получило кредит',
              income: 'Доход от заемщиков',
            }}
            counts={{
              invited: stats?.borrowers_invited,
              activated: stats?.borrowers_activated,
              bonus: stats?.borrowers_bonus,
            }}
          />
          <InviteButton mode="borrower" text="Пригласить заемщика" outlined />
        </>
      )}
    </View>
  );
}

/** The terms for inviting investors and borrowers, what that has brought so far, and the links to share. */
export const FriendsScreenContent = connectFunctionalComponent(Friends, options);
