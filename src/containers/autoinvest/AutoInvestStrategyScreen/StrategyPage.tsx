import type { ReactNode } from 'react';

import type { AutoInvestStrategyType } from '#/api/app';
import { STRATEGIES, type AutoInvestSettings, type AutoInvestStrategyInfo } from '#/api/autoinvest';
import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import {
  BlockSelectionButton,
  type BlockSelectionButtonProps,
} from '#/components/choices/BlockSelectionButton/BlockSelectionButton';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import type { ScreenLoad } from '#/state/framework';
import { COLOR_OFF_WHITE__THEMED } from '#/theme';

type Props = {
  strategies: readonly AutoInvestStrategyInfo[] | null | undefined;
  load: ScreenLoad;
  selected: AutoInvestSettings['strategy'];
  onChoose: (strategy: AutoInvestStrategyType) => void;
  /** Returns how the card of a strategy looks while a choice is being saved. */
  getProgress?: (
    strategy: AutoInvestStrategyType,
  ) => Pick<BlockSelectionButtonProps<never>, 'loading' | 'disabled'>;
  /** Stands below the cards. */
  children?: ReactNode;
};

/** A page on which the investor chooses one of the ready-made strategies. */
export const StrategyPage = ({
  strategies,
  load,
  selected,
  onChoose,
  getProgress,
  children,
}: Props) => (
  <BlankPage
    header={
      <PageHeader
        title="Сменить стратегию"
        allowBackNavigation
        backgroundColor={COLOR_OFF_WHITE__THEMED}
      />
    }
  >
    {/* Whatever else is loaded only marks the current strategy. */}
    <Loaded load={strategies ? { ...load, state: 'loaded' } : load}>
      <Block noBackground noDelimiter>
        {strategies?.length === 0 && <TextParagraph align="center">Нет данных</TextParagraph>}
        {STRATEGIES.map((strategy) => {
          const info = strategies?.find((one) => one.strategy === strategy);
          return (
            info && (
              <BlockSelectionButton
                key={strategy}
                title={info.title}
                description={info.description}
                value={strategy}
                selected={strategy === selected}
                onChange={onChoose}
                {...getProgress?.(strategy)}
              />
            )
          );
        })}
        {children}
      </Block>
    </Loaded>
  </BlankPage>
);
