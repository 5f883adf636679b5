import type { FaqItem } from '#/api/support';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { ExpandableBlock } from '#/components/widgets/ExpandableBlock/ExpandableBlock';

/** A frequent question. A tap on it shows the answer. */
export const ProfileFaqItem = ({ item }: { item: FaqItem }) => (
  <ExpandableBlock title={item.title} noBorder>
    <TextParagraph noMargin>{item.description}</TextParagraph>
  </ExpandableBlock>
);
