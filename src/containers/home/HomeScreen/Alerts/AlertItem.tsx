import { memo } from 'react';

import type { AccountAlert } from '#/api/home';
import { FancyAlertItem } from '#/components/widgets/FancyAlertItem/FancyAlertItem';
import { useThemeContext } from '#/theme';
import { formatDate } from '#/utils/format';

import { AlertContent } from './AlertContent';
import { createAlertTheme } from './alertThemes';

function getPeriod({ start_date: start, end_date: end }: AccountAlert) {
  if (start && end) {
    return `с ${formatDate(start)} по ${formatDate(end)}`;
  }
  return start ? `с ${formatDate(start)}` : end ? `до ${formatDate(end)}` : undefined;
}

const getStatus = ({ status, investment }: AccountAlert) =>
  status || (Object.keys(investment ?? {}).length > 0 ? 'Предложение' : undefined);

export type AlertItemProps = AccountAlert & { id?: string; onClose?: (id: string) => unknown };

/** The card of an alert. A press shows the whole text, and the button that belongs to it. */
export const AlertItem = memo(function AlertItem({ id, onClose, ...alert }: AlertItemProps) {
  const { choose } = useThemeContext();
  const theme = createAlertTheme(alert.mobile_theme);
  const [baseColor, textColor, picture] = choose([theme.baseColor, theme.textColor, theme.picture]);
  return (
    <FancyAlertItem
      id={id}
      size="small"
      title={alert.title}
      badge={alert.badge}
      prefix={getPeriod(alert)}
      description={getStatus(alert)}
      // An alert without a key would come back at once, because the app couldn't remember that it was closed.
      closable={alert.closable && Boolean(id)}
      onClose={() => id && onClose?.(id)}
      backgroundBaseColor={baseColor}
      backgroundImageSrc={picture}
      textColor={textColor}
    >
      {(close) => <AlertContent alert={alert} onLeave={close} />}
    </FancyAlertItem>
  );
});
