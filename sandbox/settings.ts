import { version } from '../package.json';

/** Settings of a build that talks to the sandbox. The keys open nothing but the sandbox itself. */
export const SANDBOX_SETTINGS = {
  APP_ID: 'org.example.investor',
  APP_ENVIRONMENT: 'stage',
  PLATFORM_ADDRESS: 'http://127.0.0.1:8080',
  PLATFORM_OTHER_ADDRESSES: 'https://stage.platform.example',
  INTEGRITY_KEY: 'JBSWY3DPEHPK3PXPJBSWY3DPEHPK3PXP',
  INTEGRITY_CLIENT_TYPE: '0123456789abcdef0123456789abcdef',
  TELEGRAM_ADDRESS: 'https://telegram.example/',
  WHATSAPP_ADDRESS: 'https://whatsapp.example/send',
  SUGGESTIONS_ADDRESS: 'http://127.0.0.1:8080',
  SUGGESTIONS_KEY: '0123456789abcdef0123456789abcdef01234567',
  PUSH_PROJECT_ID: '00000000-0000-4000-8000-000000000001',
  ANALYTICS_COUNTER_ID: '10000001',
  ANALYTICS_SCRIPT_ADDRESS: 'http://127.0.0.1:8080/analytics/tag.js',
  ANALYTICS_IMAGE_ADDRESS: 'http://127.0.0.1:8080/analytics/pixel.gif',
  APP_VERSION: version,
  PLAY_STORE_URL: 'https://play.example/store/apps/details?id=org.example.investor',
  APP_STORE_URL: 'https://apps.example/app/id1000000000',
};
