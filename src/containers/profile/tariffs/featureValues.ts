import {
  ProfileTariffFeatureCheckValue,
  ProfileTariffFeatureType,
  type ProfileTariffFeature,
} from '#/api/profile';
import { formatAmountText, formatPercent } from '#/utils/format';

type Value = ProfileTariffFeature['value'];

/** Whether a tariff has a feature of the type "check". */
export const isIncluded = (value: Value) => value === ProfileTariffFeatureCheckValue.TRUE;

/** The text of any other feature's value. */
export function getFormattedTariffFeatureValue(type: ProfileTariffFeature['type'], value: Value) {
  switch (type) {
    case ProfileTariffFeatureType.AMOUNT:
      return formatAmountText(value);
    case ProfileTariffFeatureType.PERCENT:
      return formatPercent(value);
    default:
      return String(value ?? '-');
  }
}
