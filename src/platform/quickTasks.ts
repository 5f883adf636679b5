/*
 * The store's tasks are compiled to calls of two helpers. At its first call, each helper puts a quicker function in its
 * own place, but whoever has imported it by then goes on with the slow one. So both are called here, before anything
 * else imports them.
 */
type Helper = (...args: unknown[]) => unknown;

const define = require('@babel/runtime/helpers/regeneratorDefine') as Helper;
define({}, 'name');

const regenerator = require('@babel/runtime/helpers/regenerator') as Helper;
regenerator();
