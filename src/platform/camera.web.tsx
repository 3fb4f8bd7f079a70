/*
 * Shows the browser's camera and records it into a file held by the page. An effect opens a stream
 * for the wanted side and keeps it in a ref, from which the parent's handle starts a recorder.
 * Until that stream has arrived, a recording gives undefined at once. Turning the camera round
 * closes the old stream, and with it a running recording.
 */
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { CameraProps } from './camera';

export const HAS_TORCH = false;

/** How often the recorder hands over what it has, which is when the size is checked. */
const SLICE_MS = 500;

export function Camera({ facing, whenRefused, ref }: CameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const stream = useRef<MediaStream>(undefined);
  const recorder = useRef<MediaRecorder>(undefined);
  const [isRefused, setIsRefused] = useState(false);

  useEffect(() => {
    let isWanted = true;
    const opening = openCamera(facing).catch(() => void setIsRefused(true));
    opening.then((opened) => {
      // The stream may arrive after the camera was turned or removed; the cleanup below then stops
      // it.
      if (!isWanted || !opened || !video.current) return;
      stream.current = opened;
      video.current.srcObject = opened;
    });
    return () => {
      // An opening cannot be cancelled, so its tracks are stopped once it is done, however late.
      isWanted = false;
      stream.current = undefined;
      // A recording ends with its tracks.
      opening.then((opened) => {
        for (const track of opened?.getTracks() ?? []) track.stop();
      });
    };
  }, [facing]);

  useImperativeHandle(
    ref,
    () => ({
      async record({ maxFileSize }) {
        if (!stream.current) return undefined;
        recorder.current = new MediaRecorder(stream.current);
        return fileOf(recorder.current, maxFileSize);
      },
      stop: () => recorder.current?.stop(),
    }),
    [],
  );

  if (isRefused) return whenRefused;
  return <video ref={video} autoPlay muted playsInline style={FILL} />;
}

async function openCamera(facing: CameraProps['facing']): Promise<MediaStream> {
  // Plain values are wishes, not demands: a device with only one camera still opens it.
  const video = { facingMode: facing === 'back' ? 'environment' : 'user', height: 480 };
  // Without a microphone it tries the picture alone; only if that fails too does the camera count
  // as refused.
  return navigator.mediaDevices
    .getUserMedia({ video, audio: true })
    .catch(() => navigator.mediaDevices.getUserMedia({ video }));
}

function fileOf(recorder: MediaRecorder, maxFileSize: number): Promise<string | undefined> {
  const slices: Blob[] = [];
  let size = 0;
  return new Promise((resolve) => {
    recorder.ondataavailable = ({ data }) => {
      slices.push(data);
      size += data.size;
      // The size is known only slice by slice, so a file can pass the limit: with a limit of 1000
      // and slices of 400, it stops at 1200.
      if (size >= maxFileSize) recorder.stop();
    };
    // The recorder hands over its last slice before it reports the stop, so the file is complete
    // here.
    recorder.onstop = () =>
      resolve(size ? URL.createObjectURL(new Blob(slices, { type: slices[0]?.type })) : undefined);
    recorder.start(SLICE_MS);
  });
}

const FILL = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' } as const;
