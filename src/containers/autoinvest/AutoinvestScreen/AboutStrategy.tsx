import type { AutoInvestSettings, AutoInvestStrategyInfo } from '#/api/autoinvest';
import type { AccountQualification } from '#/api/profileAccount';
import { Link } from '#/components/text/Link/Link';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { formatAmountShortText, formatPercentExt } from '#/utils/format/numbers';

type Props = {
  settings: AutoInvestSettings | null;
  strategies: readonly AutoInvestStrategyInfo[] | null;
  qualification: AccountQualification | undefined;
};

function describe({ settings, strategies }: Props) {
  const { strategy, expected_yield_rate_min: min, expected_yield_rate_max: max } = settings ?? {};
  const title = strategies?.find((info) => info.strategy === strategy)?.title;
  const rates =
    min && max
      ? `${(min * 100).toFixed(1).replace('.', ',')} – ${formatPercentExt(max, { addSpace: false, fractionDigits: 1 })}`
      : undefined;
  return [
    title ? `У вас активирована ${title} стратегия.` : 'У вас активирована стратегия.',
    rates &&
      `Ожидаемая доходность стратегии находится в диапазоне ${rates} годовых. Доходность не гарантирована и может выходить за указанный диапазон.`,
    'Уровень диверсификации повышается по мере роста баланса портфеля. Каждый месяц мы дополнительно усиливаем уровень диверсификации для каждой стратегии инвестирования.',
  ]
    .filter(Boolean)
    .join(' ');
}

/** Says which strategy the investor follows and what it yields, or how to get one. */
export function AboutStrategy(props: Props) {
  const { settings, qualification } = props;
  const limit = qualification?.passed === true ? 0 : (qualification?.limit ?? 0);
  return (
    <>
      {!settings?.enabled ? (
        <TextParagraph>
          У вас нет активированных стратегий. Для активации стратегии включите автоинвестирование и
          выберете стратегию.
        </TextParagraph>
      ) : settings.strategy ? (
        <TextParagraph>{describe(props)}</TextParagraph>
      ) : (
        <TextParagraph>
          В данный момент у вас нет активированных стратегий. Мы рекомендуем{' '}
          <Link inline to="tests-welcome-page">
            пройти тест
          </Link>{' '}
          для определения вашего риск-профиля. Тест займет 1 минуту и поможет вам выбрать наиболее
          подходящую стратегию.
        </TextParagraph>
      )}
      {limit > 0 && (
        <TextParagraph>
          Используя автоинвестирование, подтверждаю, что сумма инвестиций с начала текущего года на
          всех инвестиционных платформах не превышает {formatAmountShortText(limit)}, обязуюсь
          уведомить при достижении лимита.
        </TextParagraph>
      )}
    </>
  );
}
