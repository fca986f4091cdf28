import { testControlsInReach, useWelfareHubPage } from './welfare-hub-page.ts';

useWelfareHubPage();

testControlsInReach({
  CollectView: 'btn_send',
});
