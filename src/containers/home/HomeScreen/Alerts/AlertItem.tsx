import { memo } from 'react';

import type { AccountAlert } from '#/api/home';
import { FancyAlertItem } from '#/components/widgets/FancyAlertItem/FancyAlertItem';
import { useThemeContext } from '#/theme';
import { formatDate } from '#/utils/format';

import { createAlertTheme } from './alertThemes';

export function getPeriod({ start_date: start, end_date: end }: AccountAlert) {
  if (start && end) {
    return `с ${formatDate(start)} по ${formatDate(end)}`;
  }
  return start ? `с ${formatDate(start)}` : end ? `до ${formatDate(end)}` : undefined;
}

const getStatus = ({ status, investment }: AccountAlert) =>
  status || (Object.keys(investment ?? {}).length > 0 ? 'Предложение' : undefined);

type AlertItemProps = {
  alert: AccountAlert;
  onOpen: (alert: AccountAlert) => void;
  onClose: (key: string) => void;
};

/** The card of an alert. */
export const AlertItem = memo(function AlertItem({ alert, onOpen, onClose }: AlertItemProps) {
  const { key } = alert;
  const { choose } = useThemeContext();
  const theme = createAlertTheme(alert.mobile_theme);
  const [baseColor, textColor, picture] = choose([theme.baseColor, theme.textColor, theme.picture]);
  return (
    <FancyAlertItem
      size="small"
      title={alert.title}
      badge={alert.badge}
      prefix={getPeriod(alert)}
      description={getStatus(alert)}
      // An alert without a key would come back at once, because the app couldn't remember that it was closed.
      closable={alert.closable && Boolean(key)}
      onClose={() => key && onClose(key)}
      onPress={() => onOpen(alert)}
      backgroundBaseColor={baseColor}
      backgroundImageSrc={picture}
      textColor={textColor}
    />
  );
});
