/** A picture to save, by its address on the web. */
export type SavedPicture = { address: string; fileName: string; album: string };
