/** The type of an action: told apart by the state module's prefix, so that names need to be unique only within a module. */
export const createType = (prefix: string, name: string) => `tq/${prefix}/${name}`;
