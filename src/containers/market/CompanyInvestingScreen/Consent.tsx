import type { AccountQualification } from '#/api/profileAccount';
import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { SwitchField } from '#/components/choices/Switch/Switch';
import { Link } from '#/components/text/Link/Link';
import { keepAmounts } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import type { FieldName } from '#/state/framework';
import { formatAmountShortText } from '#/utils/format';

import { styleBuilder } from './styles';

const READ = 'Подтверждаю, что ознакомился с';
const RULES = 'правилами';

/** What the investor accepts besides the rules. Without the status of a qualified investor, there is a yearly limit. */
function describeRisks({ passed, limit = 0 }: AccountQualification = {}) {
  const risks = 'и принимаю риски, связанные с инвестициями';
  return passed || limit <= 0
    ? `${risks}.`
    : `${risks}, а также, что сумма инвестиций с начала текущего года на всех инвестиционных платформах не превышает ${formatAmountShortText(limit)}.`;
}

type Props = { name: FieldName; qualification?: AccountQualification };

/** The switch by which the investor accepts the platform's rules. Its text opens them. */
export function Consent({ name, qualification }: Props) {
  const styles = styleBuilder.use();
  const risks = describeRisks(qualification);
  const text = (
    <Link inline href="/doc-view/rules" textStyle={styles.consent}>
      {READ} <Text style={styles.rules}>{RULES}</Text> {keepAmounts(risks)}
    </Link>
  );
  return (
    <InputRow noPadding label={text}>
      <SwitchField name={name} accessibilityLabel={`${READ} ${RULES} ${risks}`} />
    </InputRow>
  );
}
