import { View } from 'react-native';

import {
  apiExportAccountState,
  apiExportCompanyRevenueReport,
  apiExportRevenueReport,
  apiExportTaxDeclarationInstruction,
} from '#/api/fundsDocuments';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { getAccountInfo } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { parseDate } from '#/utils/format/parseDate';

import { ExportPeriodReferenceButton } from './ExportPeriodReferenceButton';
import { ReferencePeriodType } from './period';
import { styles } from './styles';

const options = { selectors: { info: getAccountInfo } } satisfies ConnectOptions;

/** The first year for which the platform can prepare a tax return. */
const FIRST_YEAR = 2021;

function References({ info }: BoundProps<typeof options>) {
  const registered = parseDate(info?.register_date, true);
  const minDate = registered?.toDate();
  const minYear = Math.max(registered?.year() ?? FIRST_YEAR, FIRST_YEAR);
  return (
    <BlankPage white header={<PageHeader title="Справки" allowBackNavigation />}>
      <View style={styles.rows}>
        <ExportPeriodReferenceButton
          referenceName="Справка о доходе"
          periodType={ReferencePeriodType.DateRange}
          inputText="Выберите период:"
          minDate={minDate}
          referenceDownloadUrlHelper={apiExportRevenueReport}
        />
        <ExportPeriodReferenceButton
          referenceName="Расширенная о доходах"
          periodType={ReferencePeriodType.DateRange}
          inputText="Выберите период:"
          minDate={minDate}
          referenceDownloadUrlHelper={apiExportCompanyRevenueReport}
        />
        <ExportPeriodReferenceButton
          referenceName="Справка о состоянии счёта"
          periodType={ReferencePeriodType.EndDate}
          inputText="Выберите дату, на которую необходимо сформировать справку:"
          minDate={minDate}
          referenceDownloadUrlHelper={apiExportAccountState}
        />
        <ExportPeriodReferenceButton
          referenceName="Данные для заполнения 3_НДФЛ"
          periodType={ReferencePeriodType.Year}
          inputText="Выберите год, за который необходимо сформировать данные:"
          minYear={minYear}
          referenceDownloadUrlHelper={apiExportTaxDeclarationInstruction}
        />
      </View>
    </BlankPage>
  );
}

/** The reports that an investor can download. */
export const ReferencesScreen = connectFunctionalComponent(References, options);
