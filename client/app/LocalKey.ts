/** The keys under which `LocalProxy` stores values on the device. */
export const LocalKey = {
  LOGIN_HOST: 'LOGIN_HOST',
  SERVICE_ID: 'SERVICE_ID',
  ACCOUNT: 'ACCOUNT',
  MUSIC_OPEN: 'MUSIC_OPEN',
  SOUND_OPEN: 'SOUND_OPEN',
  AnnoucementID: 'AnnoucementID',
  UserAgreement: 'UserAgreement',
  WasOpenedGetEquip: 'wasOpenedGetEquip',
  dreamLandWasAbandon: 'dreamLandWasAbandon',
} as const;
