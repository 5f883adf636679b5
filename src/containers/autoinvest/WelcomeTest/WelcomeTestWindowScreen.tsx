import { screenOfWindow } from '#/containers/app/WindowScreen/screenOfWindow';
import { welcomeTestModalHandler } from '#/state/tests';

/** The screen behind the window of the welcome test. */
export const WelcomeTestWindowScreen = screenOfWindow(welcomeTestModalHandler);
