import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { SuperUserView } from './SuperUserView.ts';

export const operator: Feature = {
  screens: [{ view: SuperUserView, sound: true }],
  commands: {
    c2s_gm_command_response({ result }) {
      if (result === MSG_ERROR_CODE.eEC_Sucess) UIManager.showToast('执行成功');
    },
  },
};
