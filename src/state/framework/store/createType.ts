/** Makes an action's type. It contains the state module's prefix, so a name only has to be unique within its module. */
export const createType = (prefix: string, name: string) => `tq/${prefix}/${name}`;
