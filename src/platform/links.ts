import { Linking } from 'react-native';
import { legalAddress } from './legalAddress';

/** Addresses that other apps open: web pages, the dialler, the store, the app's page in the settings. */
export const links = {
  canOpen: (address: string): Promise<boolean> => Linking.canOpenURL(address),

  async open(address: string): Promise<void> {
    if (address === 'app-settings:') await Linking.openSettings();
    else await Linking.openURL(legalAddress(address));
  },
};
