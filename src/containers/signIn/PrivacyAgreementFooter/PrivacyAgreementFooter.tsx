import { Link } from '#/components/text/Link/Link';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';

import { CopyrightFooter } from '../CopyrightFooter/CopyrightFooter';

/** Says that typing a phone number means agreeing to the platform's rules, with links to them. */
export const PrivacyAgreementFooter = () => (
  <>
    <TextParagraph type="muted">
      Ввод номера телефона подтверждает ваше согласие с{' '}
      <Link inline href="/doc-view/rules">
        правилами платформы
      </Link>{' '}
      и{' '}
      <Link inline href="/privacy-policy/">
        политикой обработки персональных данных
      </Link>
      .
    </TextParagraph>
    <CopyrightFooter />
  </>
);
