import * as form from './framework/form/formState';
import * as sharedNetwork from './framework/globalFetchState';
import { ofDevice, type DuckRegistry } from './framework/registerDucks';
import * as sharedToasts from './framework/toasts';

/** The state modules, in the order in which their listeners hear an action. */
export const registry: DuckRegistry = {
  sharedNetwork: ofDevice(sharedNetwork),
  form: ofDevice(form),
  sharedToasts: ofDevice(sharedToasts),
};
