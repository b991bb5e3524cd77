package app.zelto.videoexport

import android.media.MediaCodec
import android.media.MediaCodecInfo
import android.media.MediaCodecList
import android.media.MediaFormat

private const val H264 = MediaFormat.MIMETYPE_VIDEO_AVC
private const val MAX_BIT_RATE = 60_000_000.0
private const val SECONDS_BETWEEN_KEY_FRAMES = 1

/** `MediaFormat`'s keys and values for BT.709 in the limited range, which is what `Yuv.kt` writes. */
private val COLORS = mapOf("color-standard" to 1, "color-range" to 2, "color-transfer" to 3)

internal class VideoShape(val width: Int, val height: Int, val fps: Int, bitsPerPixel: Double) {
  val bitRate = minOf(bitsPerPixel * width * height * fps, MAX_BIT_RATE).toInt()

  /** In microseconds. By its number: how long a frame took to draw doesn't show in the video. */
  fun timeOf(frame: Int) = frame * 1_000_000L / fps
}

/** The first of the phone's encoders that starts at this size. They are listed with the fastest in front. */
internal fun startEncoder(shape: VideoShape): MediaCodec =
  MediaCodecList(MediaCodecList.REGULAR_CODECS)
    .codecInfos
    .filter { it.isEncoder && it.supportedTypes.any { type -> type.equals(H264, ignoreCase = true) } }
    .firstNotNullOfOrNull { runCatching { start(it, shape) }.getOrNull() }
    ?: throw IllegalArgumentException("This phone can't encode ${shape.width} x ${shape.height}")

private fun start(encoder: MediaCodecInfo, shape: VideoShape): MediaCodec? {
  val limits = encoder.getCapabilitiesForType(H264).videoCapabilities ?: return null
  if (!limits.isSizeSupported(shape.width, shape.height)) return null

  val format = MediaFormat.createVideoFormat(H264, shape.width, shape.height).apply {
    setInteger(MediaFormat.KEY_COLOR_FORMAT, MediaCodecInfo.CodecCapabilities.COLOR_FormatYUV420Flexible)
    setInteger(MediaFormat.KEY_BIT_RATE, limits.bitrateRange.clamp(shape.bitRate))
    setInteger(MediaFormat.KEY_FRAME_RATE, shape.fps)
    setInteger(MediaFormat.KEY_I_FRAME_INTERVAL, SECONDS_BETWEEN_KEY_FRAMES)
    for ((key, value) in COLORS) setInteger(key, value)
  }
  val codec = MediaCodec.createByCodecName(encoder.name)
  try {
    codec.configure(format, null, null, MediaCodec.CONFIGURE_FLAG_ENCODE)
    codec.start()
    return codec
  } catch (refusal: Exception) {
    codec.release()
    throw refusal
  }
}
