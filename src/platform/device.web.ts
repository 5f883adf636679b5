/** What the investor knows the browser's device by. */
export const deviceName = (): string => 'Браузер';
