import { Button } from '#/components/buttons/Button/Button';
import {
  accountHandler,
  shareBorrowerReferralLink,
  shareInvestorReferralLink,
} from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

const options = {
  dispatch: { shareInvestorReferralLink, shareBorrowerReferralLink },
  fetch: { account: accountHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & {
  /** Whom the link brings in. */
  mode?: 'investor' | 'borrower';
  text?: string;
  block?: boolean;
  outlined?: boolean;
};

const Invite = ({ mode = 'investor', text = 'Пригласить друга', ...props }: Props) => (
  <Button
    text={text}
    block={props.block}
    outlined={props.outlined}
    onClick={() =>
      mode === 'investor' ? props.shareInvestorReferralLink() : props.shareBorrowerReferralLink()
    }
  />
);

/** Shares the link by which somebody joins the platform at the investor's invitation. */
export const InviteButton = connectFunctionalComponent(Invite, options);
