import { useEffect, useEffectEvent } from 'react';

import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  getWizardState,
  InvestorStage,
  isIndividual,
  qualHandler,
  qualNavigationHandler,
  type WizardState,
} from '#/state/wizard';

import { PlatformRules } from '../AgreementStage/PlatformRules';
import { IdentificationStepAddFunds } from '../BalanceStage/IdentificationStepAddFunds';
import { IdentificationStepCompanyData } from '../CompanyStage/IdentificationStepCompanyData';
import { QualificationMatchingModal } from '../CompanyStage/QualificationMatchingModal';
import { IdentificationStepPersonalData } from '../PassportStage/IdentificationStepPersonalData';
import { IdentificationStepQualificationForm } from '../StatusStage/IdentificationStepQualificationForm';

import { WizardNavigation, WizardNavigationScreen } from './WizardNavigation';

const options = {
  selectors: {
    wizard: getWizardState,
    isIndividual,
    isRefused: qualHandler.isRefused,
    refusal: qualHandler.refusal,
  },
  dispatch: { showStage: qualNavigationHandler.action },
  fetch: { qualification: qualHandler },
} satisfies ConnectOptions;

/** Returns the stage to show: the one reached or, if this version of the app doesn't know it, the last one before it. */
function findShown(reached: WizardState['stage'], isPerson: boolean): InvestorStage {
  const { PASSPORT, COMPANY, AGREEMENT, STATUS, BALANCE } = InvestorStage;
  const stages = isPerson
    ? [PASSPORT, AGREEMENT, STATUS, BALANCE]
    : [PASSPORT, COMPANY, AGREEMENT, BALANCE];
  // Below the first stage, the investor has uploaded no passport yet.
  return stages.findLast((stage) => stage <= reached) ?? PASSPORT;
}

function IdentificationWizard({
  wizard,
  isIndividual: isPerson,
  isRefused,
  refusal,
  showStage,
  load,
}: BoundProps<typeof options>) {
  const open = useEffectEvent(() => {
    // A refusal counts as an answer, so the state wouldn't be asked for again.
    if (isRefused) {
      load.reload();
    }
  });
  useEffect(() => open(), []);

  const { stage, currentStage } = wizard ?? {};
  const shown = findShown(currentStage || stage || InvestorStage.PASSPORT, isPerson);
  return (
    <>
      <BlankPage
        // Each stage begins at the top of the page, however far down the one before was submitted.
        key={shown}
        white
        withoutScroll={shown === InvestorStage.BALANCE}
        header={<PageHeader title="Идентификация" allowBackNavigation />}
      >
        <Loaded load={load} refusal={refusal}>
          <WizardNavigation activeId={shown} allowedId={stage ?? 0} onChange={showStage}>
            <WizardNavigationScreen
              id={InvestorStage.PASSPORT}
              component={IdentificationStepPersonalData}
            />
            <WizardNavigationScreen
              id={InvestorStage.COMPANY}
              component={IdentificationStepCompanyData}
              hidden={isPerson}
            />
            <WizardNavigationScreen id={InvestorStage.AGREEMENT} component={PlatformRules} />
            <WizardNavigationScreen
              id={InvestorStage.STATUS}
              component={IdentificationStepQualificationForm}
              hidden={!isPerson}
              allowNavigationOnComplete
            />
            <WizardNavigationScreen
              id={InvestorStage.BALANCE}
              component={IdentificationStepAddFunds}
              allowNavigationOnComplete
              withoutPaddings
            />
          </WizardNavigation>
        </Loaded>
      </BlankPage>
      <QualificationMatchingModal />
    </>
  );
}

/** Leads an investor through the identification: passport, company, agreement, status and the first top-up. */
export const IdentificationWizardScreen = connectFunctionalComponent(IdentificationWizard, options);
