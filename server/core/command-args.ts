// Reading the arguments of operator-console commands.
import { MSG_ERROR_CODE } from '../../common/result.ts';
import { refuse } from './transaction.ts';

/** A whole number from 0 up. Refuses the command if the argument is missing or anything else. */
export function numberArg(arg: string | undefined): number {
  return /^\d{1,15}$/.test(arg ?? '') ? Number(arg) : refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
}
