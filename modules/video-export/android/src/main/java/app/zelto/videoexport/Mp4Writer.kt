package app.zelto.videoexport

import android.graphics.BitmapFactory
import android.media.MediaCodec
import android.media.MediaMuxer
import android.os.SystemClock
import java.io.File

private const val POLL_MICROSECONDS = 10_000L

/** An encoder that is silent for so long has hung. */
private const val PATIENCE_MILLISECONDS = 20_000L

/** A silent H.264 video, made of one picture after the other. Fails at once for a size that the phone can't encode. */
internal class Mp4Writer(private val file: File, private val shape: VideoShape) {
  private val pixels = IntArray(shape.width * shape.height)
  private val codec = startEncoder(shape)
  private val sample = MediaCodec.BufferInfo()

  /** Opened when the encoder has told its format, which is after the first frame. */
  private var muxer: MediaMuxer? = null
  private var track = 0
  private var frames = 0

  fun append(picture: File) {
    read(picture)
    val input = freeInput()
    val image = checkNotNull(codec.getInputImage(input)) { "The encoder takes no pictures" }
    val (luma, blue, red) = image.planes.map { Plane(it.buffer, it.rowStride, it.pixelStride) }
    writeYuv(pixels, shape.width, shape.height, luma, blue, red)
    codec.queueInputBuffer(input, 0, pixels.size * 3 / 2, shape.timeOf(frames++), 0)
    drain(0)
  }

  fun finish(): File {
    codec.queueInputBuffer(freeInput(), 0, 0, shape.timeOf(frames), MediaCodec.BUFFER_FLAG_END_OF_STREAM)
    patiently { drain(POLL_MICROSECONDS).takeIf { ended -> ended } }
    checkNotNull(muxer) { "The video has no frames" }.stop()
    release()
    return file
  }

  /** Never fails, whatever has failed before. */
  fun cancel() {
    release()
    file.delete()
  }

  private fun read(picture: File) {
    val bitmap = requireNotNull(BitmapFactory.decodeFile(picture.path)) { "A frame could not be read" }
    try {
      require(bitmap.width == shape.width && bitmap.height == shape.height) { "A frame has another size" }
      bitmap.getPixels(pixels, 0, shape.width, 0, 0, shape.width, shape.height)
    } finally {
      bitmap.recycle()
    }
  }

  /** An encoder takes nothing new while what it has made isn't fetched. */
  private fun freeInput(): Int = patiently {
    drain(0)
    codec.dequeueInputBuffer(POLL_MICROSECONDS).takeIf { it >= 0 }
  }

  /** Writes what the encoder has ready into the file, and tells whether that was the last of it. */
  private fun drain(waitMicroseconds: Long): Boolean {
    while (true) {
      val output = codec.dequeueOutputBuffer(sample, waitMicroseconds)
      if (output == MediaCodec.INFO_TRY_AGAIN_LATER) return false
      if (output == MediaCodec.INFO_OUTPUT_FORMAT_CHANGED && muxer == null) openMuxer()
      if (output < 0) continue

      // The stream's header has reached the file with the format.
      if (sample.size > 0 && (sample.flags and MediaCodec.BUFFER_FLAG_CODEC_CONFIG) == 0) {
        checkNotNull(muxer).writeSampleData(track, checkNotNull(codec.getOutputBuffer(output)), sample)
      }
      codec.releaseOutputBuffer(output, false)
      if ((sample.flags and MediaCodec.BUFFER_FLAG_END_OF_STREAM) != 0) return true
    }
  }

  private fun openMuxer() {
    // An app that is still reading the last video keeps that one.
    file.delete()
    val opened = MediaMuxer(file.path, MediaMuxer.OutputFormat.MUXER_OUTPUT_MPEG_4)
    muxer = opened
    track = opened.addTrack(codec.outputFormat)
    opened.start()
  }

  private fun release() {
    runCatching { codec.release() }
    runCatching { muxer?.release() }
    muxer = null
  }
}

private fun <Result : Any> patiently(attempt: () -> Result?): Result {
  val deadline = SystemClock.uptimeMillis() + PATIENCE_MILLISECONDS
  while (SystemClock.uptimeMillis() < deadline) {
    attempt()?.let { return it }
  }
  error("The encoder doesn't answer")
}
