/*
 * Encodes a video in the page: each frame is shot by a camera, drawn onto one canvas and encoded
 * from there into an MP4 held in memory. The canvas, the camera and the frame count live as long
 * as the writer, so frames have to be added one after another. Ending it either way closes the
 * camera first.
 */
import { temporaryAddress } from '../share/download';
import { type Camera, openCamera } from './page-camera';
import { MAX_BIT_RATE, type VideoEncoder as Encoder } from './video-encoder-types';

/** H.264 in its high profile, at a size that every encoder of it takes. */
const SAMPLE = { codec: 'avc1.64001f', width: 720, height: 1280 };

export const { videoSupported, startVideo }: Encoder = {
  // The browser is asked by itself: the library is large, and only fetched for a recording.
  async videoSupported() {
    // `typeof` doesn't throw where the browser lacks the class. The imported type is renamed so
    // that this name means the browser's own.
    if (typeof VideoEncoder === 'undefined') return false;
    const answer = await VideoEncoder.isConfigSupported(SAMPLE).catch(() => null);
    return answer?.supported === true;
  },

  async startVideo(width, height, fps, bitsPerPixel) {
    const { BufferTarget, canEncodeVideo, CanvasSource, Mp4OutputFormat, Output } =
      await import('mediabunny');
    // For example, 720 × 1280 at 30 frames and 0.12 bits a pixel gives 3,317,760 bits a second,
    // well below the cap.
    const bitrate = Math.round(Math.min(width * height * fps * bitsPerPixel, MAX_BIT_RATE));
    if (!(await canEncodeVideo('avc', { width, height, bitrate }))) throw new Error('video');

    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    const pen = canvas.getContext('2d', { alpha: false });
    if (!pen) throw new Error('video');
    const source = new CanvasSource(canvas, { codec: 'avc', bitrate });
    const output = new Output({ format: new Mp4OutputFormat(), target: new BufferTarget() });
    output.addVideoTrack(source, { frameRate: fps });
    await output.start();

    let camera: Camera | undefined;
    let frames = 0;
    return {
      async add(view) {
        // Opened for the view of the first frame and kept: a different view passed later has no
        // effect.
        camera ??= await openCamera(view, width, height);
        pen.drawImage(await camera.shoot(), 0, 0);
        // Time and duration are in seconds: at 30 frames a second the third frame starts at 2 /
        // 30.
        await source.add(frames++ / fps, 1 / fps);
      },
      async finish() {
        camera?.close();
        await output.finalize();
        if (!output.target.buffer) throw new Error('video');
        return temporaryAddress(new Blob([output.target.buffer], { type: 'video/mp4' }));
      },
      async cancel() {
        // No camera exists yet when the video is cancelled before its first frame.
        camera?.close();
        await output.cancel();
      },
    };
  },
};
