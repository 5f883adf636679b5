/** Does nothing: a browser forgets a chosen file together with the page. */
export const findLostPhoto = async (_since: number): Promise<string | undefined> => undefined;
