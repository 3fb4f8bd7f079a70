import { CameraView, Camera as Permissions } from 'expo-camera';
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

export interface CameraHandle {
  /** Runs until `stop`, the size limit or an interruption. Gives the file's address, or nothing. */
  record(options: { maxFileSize: number }): Promise<string | undefined>;
  stop(): void;
}

export interface CameraProps {
  facing: 'back' | 'front';
  torch: boolean;
  /** Shown in place of the picture. */
  whenRefused: ReactNode;
  ref?: Ref<CameraHandle>;
}

export const HAS_TORCH: boolean = true;

/** A camera that fills its parent and records in 480p. Where the microphone is refused, it records without sound. */
export function Camera({ facing, torch, whenRefused, ref }: CameraProps) {
  const view = useRef<CameraView>(null);
  const [allowed, setAllowed] = useState<{ picture: boolean; sound: boolean }>();

  useEffect(() => {
    askForBoth().then(setAllowed, () => setAllowed({ picture: false, sound: false }));
  }, []);

  useImperativeHandle(
    ref,
    () => ({
      record: async (options) => (await view.current?.recordAsync(options))?.uri,
      stop: () => view.current?.stopRecording(),
    }),
    [],
  );

  if (!allowed?.picture) return allowed && whenRefused;
  return (
    <CameraView
      ref={view}
      mode="video"
      videoQuality="480p"
      facing={facing}
      enableTorch={torch}
      mute={!allowed.sound}
      style={StyleSheet.absoluteFill}
    />
  );
}

async function askForBoth() {
  const picture = (await Permissions.requestCameraPermissionsAsync()).granted;
  return { picture, sound: picture && (await Permissions.requestMicrophonePermissionsAsync()).granted };
}
