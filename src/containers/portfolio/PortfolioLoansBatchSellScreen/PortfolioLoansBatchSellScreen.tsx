import { useEffect } from 'react';
import { View } from 'react-native';

import { Block } from '#/components/blocks/Block/Block';
import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { keepAmounts } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { PropertyItem } from '#/components/widgets/PropertyItem/PropertyItem';
import { navigateBackFrom } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  getPreviewedSale,
  isSaleKnown,
  portfolioContractsBatchSellHandler,
  portfolioContractsBatchSellPreviewHandler,
  renewSalePreview,
} from '#/state/portfolio';
import { formatAmountText, splitNumberWithDigestGroups } from '#/utils/format';

import { styleBuilder } from './styles';

const ABOUT_LOTS =
  'При торговле на вторичном рынке используется контрактная модель. На продажу могут быть выставлены только лоты, кратные объему одного контракта. Остаток долга, не кратный объему одного контракта, останется в портфеле до его погашения заемщиком.';

const options = {
  selectors: {
    preview: portfolioContractsBatchSellPreviewHandler.selector,
    previewState: portfolioContractsBatchSellPreviewHandler.state,
    hasFailed: portfolioContractsBatchSellPreviewHandler.isError,
    refusal: portfolioContractsBatchSellPreviewHandler.refusal,
    isKnown: isSaleKnown,
    sale: getPreviewedSale,
  },
  dispatch: { renewPreview: renewSalePreview },
  form: portfolioContractsBatchSellHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

type Props = BoundProps<typeof options>;

function Figures({ preview }: Pick<Props, 'preview'>) {
  const styles = styleBuilder.use();
  const columns = {
    left: {
      'Объем продажи': formatAmountText(preview?.debt),
      'Стоимость продажи': formatAmountText(preview?.amount),
    },
    right: {
      'Всего контрактов': splitNumberWithDigestGroups(preview?.loans_count, 0),
      'НПД (Будет получен при продаже)': formatAmountText(preview?.summary_interest_revenue),
    },
  } as const;
  return (
    <View style={styles.figures}>
      {(['left', 'right'] as const).map((align) => (
        <View key={align} style={styles.column}>
          {Object.entries(columns[align]).map(([title, value]) => (
            // The tile fills the view around it. Side by side in the column, one could cut off the other.
            <View key={title}>
              <PropertyItem align={align} title={title} value={value} />
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

function Costs({ preview }: Pick<Props, 'preview'>) {
  const styles = styleBuilder.use();
  const { ndfl = 0, commission = 0 } = preview ?? {};
  return (
    <>
      {ndfl > 0 && (
        <Text style={styles.cost}>
          {keepAmounts(
            `При выставлении заявок по цене выше 100% будет начислен и уплачен НДФЛ на сумму ${formatAmountText(ndfl)}.`,
          )}
        </Text>
      )}
      {commission > 0 && (
        <Text style={styles.cost}>
          {keepAmounts(`Комиссия за продажу: ${formatAmountText(commission)}`)}
        </Text>
      )}
    </>
  );
}

function BatchSell(props: Props) {
  const { preview, previewState, hasFailed, refusal, isKnown, sale, renewPreview } = props;
  const { handleSubmit, formBusy, formSubmitting, formAlert } = props;
  const isLoading = previewState === 'fetching';
  // A global reset removes the preview, and so does a sale whose answer was lost.
  const isGone = isKnown && previewState === 'new' && !hasFailed;
  // Without the number of contracts nobody can know what would be sold.
  const isIncomplete = preview != null && preview.loans_count == null;
  useEffect(() => {
    if (isGone) {
      renewPreview();
    }
  }, [isGone, renewPreview]);

  return (
    <BlankPage white header={<PageHeader title="Массовая продажа" allowBackNavigation />}>
      <Block>
        <TextParagraph>{ABOUT_LOTS}</TextParagraph>
      </Block>
      <Block>
        {isLoading || isGone ? (
          <ContentLoader />
        ) : (
          <>
            <Figures preview={preview} />
            {(hasFailed || isIncomplete) && <LoadFailure text={refusal} onRetry={renewPreview} />}
            <Costs preview={preview} />
          </>
        )}
      </Block>
      <FormAlert error={formAlert} />
      <ButtonsList>
        <Button
          type="secondary"
          text="Отмена"
          disabled={formSubmitting}
          onClick={() => navigateBackFrom('portfolio-batch-sell')}
        />
        <Button
          text="Выставить заявки"
          loading={formBusy || isLoading}
          disabled={!sale}
          onClick={handleSubmit}
        />
      </ButtonsList>
    </BlankPage>
  );
}

/** Shows what a sale of many contracts would bring, and puts them up for sale. */
export const PortfolioLoansBatchSellScreen = connectFunctionalComponent(BatchSell, options);
