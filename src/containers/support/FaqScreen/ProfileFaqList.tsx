import { Loaded } from '#/components/blocks/Loaded/Loaded';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { profileFaqListHandler } from '#/state/profile';

import { ProfileFaqItem } from '../ProfileFaqItem/ProfileFaqItem';

const options = {
  selectors: { faqItems: profileFaqListHandler.selector },
  fetch: { faqItems: profileFaqListHandler },
} satisfies ConnectOptions;

const FaqList = ({ faqItems, load }: BoundProps<typeof options>) => (
  <Loaded load={load}>
    {faqItems?.map((item) => (
      <ProfileFaqItem key={item.id} item={item} />
    ))}
  </Loaded>
);

/** The frequent questions that the platform answers. */
export const ProfileFaqList = connectFunctionalComponent(FaqList, options);
