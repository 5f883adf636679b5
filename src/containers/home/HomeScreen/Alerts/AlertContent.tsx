import { Image } from 'react-native';

import type { AccountAlert } from '#/api/home';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { HtmlMarkup } from '#/components/text/HtmlMarkup/HtmlMarkup';
import { useImageSource } from '#/components/text/imageSource/imageSource';
import { openHref } from '#/components/text/Link/openHref';
import { openAddress } from '#/platform/openAddress';
import { useRouteOpener } from '#/routing/navigate';
import { shareInvestorReferralLink } from '#/state/account';
import { ButtonType } from '#/state/account/enums';
import { getStoreUrl } from '#/state/app_version';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { openQualificationWizardHandler } from '#/state/wizard';
import { findKnown } from '#/utils/orNewer';

/** Pages of the platform's web site that the app has as screens. */
const SCREENS = {
  '/qualification': 'qualification',
  '/investing/auto/settings': 'autoinvest',
  '/profile/credentials/edit': 'profile-credentials',
} as const;

const ROUTES = {
  [ButtonType.CHANGE_STRATEGY]: 'autoinvest-strategies',
  [ButtonType.MONEY_TOPUP]: 'add-funds',
} as const;

const PICTURE = { width: '100%', height: 140, marginBottom: 12 } as const;

const options = {
  dispatch: {
    shareLink: shareInvestorReferralLink,
    openQualification: openQualificationWizardHandler.action,
  },
} satisfies ConnectOptions;

type AlertContentProps = {
  alert: AccountAlert;
  /** Called when the button leads away from the alert. */
  onLeave: () => void;
};

function Content(props: AlertContentProps & BoundProps<typeof options>) {
  const { alert, onLeave, shareLink, openQualification } = props;
  const { text = '', button_text: caption, button_type: type, button_link: link } = alert;
  const picture = useImageSource(alert.image);
  const open = useRouteOpener();

  /** Returns what a press on the button does; undefined if it has nothing to open. */
  function getAction(): (() => void) | undefined {
    const route =
      findKnown(ROUTES, type) ?? (type === ButtonType.LINK ? findKnown(SCREENS, link) : undefined);
    if (route) {
      return () => open(route);
    }
    if (type === ButtonType.MANAGE_QUALIFICATION) {
      return () => openQualification();
    }
    const address = type === ButtonType.UPDATE_APP ? getStoreUrl() : link;
    if (!address) {
      return undefined;
    }
    // The platform writes links to its own pages as paths, which no phone could open.
    return () => (address.startsWith('/') ? openHref(address, open) : openAddress(address));
  }

  function press() {
    if (type === ButtonType.REFERRAL) {
      // The investor comes back to the alert when the share sheet closes.
      shareLink();
      return;
    }
    const act = getAction();
    if (act) {
      onLeave();
      act();
    }
  }

  const isKnown = Object.values<string | undefined>(ButtonType).includes(type);
  const hasButton = Boolean(caption) && (Boolean(link) || (isKnown && type !== ButtonType.NONE));
  return (
    <>
      {picture !== undefined && <Image source={picture} style={PICTURE} />}
      <HtmlMarkup html={text} />
      {hasButton && (
        <ButtonsList vertical wide>
          <Button text={caption} onClick={press} />
        </ButtonsList>
      )}
    </>
  );
}

/** What the window of an alert shows: its picture, its text and its button. */
export const AlertContent = connectFunctionalComponent(Content, options);
