/*
 * Draws a button that submits a form without fields: the connected handler supplies
 * `handleSubmit`, and what follows a press is up to that handler, not to the button.
 */
import { Button } from '#/components/buttons/Button/Button';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { onboardingClearStepsFormHandler } from '#/state/onboarding';

const options = { form: onboardingClearStepsFormHandler } satisfies ConnectOptions;

const ClearSteps = ({ handleSubmit }: BoundProps<typeof options>) => (
  <Button text="Пройти обучение" onClick={handleSubmit} />
);

/** Starts the tour of the app from the beginning. */
export const OnboardingClearStepsButton = connectFunctionalComponent(ClearSteps, options);
