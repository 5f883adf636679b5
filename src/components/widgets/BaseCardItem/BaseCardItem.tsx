import { Children, type ReactNode } from 'react';
import { View } from 'react-native';

import { renderStringOrComponent } from '#/components/text/Text/renderStringOrComponent';

import { CardLogo, getLogoSize, type CardLogoProps } from './CardLogo';
import { styleBuilder } from './styles';
import { useAmountsWidth, useCardTexts } from './useCardTexts';

export type BaseCardItemProps = CardLogoProps & {
  disableImage?: boolean;
  title?: ReactNode;
  subtitle?: ReactNode;
  /** What screen readers say in place of a subtitle that is made of mere figures. */
  subtitleName?: string;
  /** What the badge on the logo means. Screen readers say it after `subtitleName`. */
  badgeName?: string;
  /** Shown to the right of title and subtitle. */
  main?: ReactNode;
  /** Gives the title less width. `semiShrink` leaves it somewhat more than `shrink`, and wins if both are set. */
  shrink?: boolean;
  semiShrink?: boolean;
  /** Puts `children` below the card, at full width. */
  sell?: boolean;
  progressBar?: ReactNode;
  /** Amounts, in a column at the right. */
  children?: ReactNode;
};

/** The layout of a card in a list, such as that of a loan: a logo, a title with a subtitle, and amounts. */
export function BaseCardItem({
  image,
  bottomBadgeIcon,
  disableImage,
  title,
  subtitle,
  subtitleName,
  badgeName,
  main,
  shrink,
  semiShrink,
  sell,
  progressBar,
  children,
}: BaseCardItemProps) {
  const styles = styleBuilder.use();
  const { minWidth, fontSize, titleLines, subtitleLines } = useCardTexts({
    title,
    subtitle,
    logoWidth: disableImage ? 0 : getLogoSize(),
  });
  const maxWidth = useAmountsWidth();
  const hasContent = Children.toArray(children).length > 0;
  return (
    <View>
      <View style={styles.row}>
        {!disableImage && <CardLogo image={image} bottomBadgeIcon={bottomBadgeIcon} />}
        <View
          style={[
            styles.middle,
            { minWidth },
            shrink && styles.middle__shrink,
            semiShrink && styles.middle__semiShrink,
          ]}
        >
          <View style={styles.texts}>
            {renderStringOrComponent(title, [styles.title, { fontSize }], {
              numberOfLines: titleLines,
            })}
            {renderStringOrComponent(subtitle, styles.subtitle, {
              numberOfLines: subtitleLines,
              accessibilityLabel:
                subtitleName && badgeName && bottomBadgeIcon
                  ? `${subtitleName}, ${badgeName}`
                  : subtitleName,
            })}
          </View>
          {Boolean(main) && <View style={styles.main}>{main}</View>}
        </View>
        {hasContent && !sell && <View style={[styles.amounts, { maxWidth }]}>{children}</View>}
      </View>
      {Boolean(progressBar) && <View style={styles.progress}>{progressBar}</View>}
      {hasContent && sell && children}
    </View>
  );
}
