/** Lets the browser forget a chosen file. It keeps the file in its memory, under an address of its own. */
export const deleteCopy = (uri: string) => URL.revokeObjectURL(uri);

/** Does nothing: the browser forgets all files together with the page. */
export function deleteAllCopies(_kept: readonly string[]) {}
