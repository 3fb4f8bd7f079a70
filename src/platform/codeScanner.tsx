import { Camera, CameraView, scanFromURLAsync } from 'expo-camera';
import { StyleSheet, Vibration } from 'react-native';
import { prepareCodeReader } from './codeReader';

prepareCodeReader();

const QR_ONLY = { barcodeTypes: ['qr' as const] };

/** The back camera, filling its parent. It reports every QR code in view again and again, one without a text too. */
export function CodeCamera({ onRead }: { onRead?: (text: string | undefined) => void }) {
  return (
    <CameraView
      facing="back"
      flash="auto"
      barcodeScannerSettings={QR_ONLY}
      onBarcodeScanned={onRead && (({ data }) => onRead(data))}
      style={StyleSheet.absoluteFill}
    />
  );
}

export const codeScanner = {
  /** Whether the camera may be used; the system asks the first time. */
  mayUseCamera: (): Promise<boolean> =>
    Camera.requestCameraPermissionsAsync().then(
      ({ granted }) => granted,
      () => false,
    ),

  /** The texts of the QR codes and product numbers in a picture on the device. */
  readPicture: async (uri: string): Promise<string[]> =>
    (await scanFromURLAsync(uri, ['ean13', 'qr'])).map(({ data }) => data),

  vibrate: (ms: number): void => Vibration.vibrate(ms),
};
