package app.zelto.videoexport

import java.nio.ByteBuffer

/** One of a frame's three planes. Each encoder lays them out its own way, some with two woven into each other. */
internal class Plane(private val bytes: ByteBuffer, private val rowStride: Int, private val pixelStride: Int) {
  fun put(x: Int, y: Int, value: Int) {
    bytes.put(y * rowStride + x * pixelStride, value.toByte())
  }
}

/** From ARGB to YUV 4:2:0, by BT.709 in the limited range. Four pixels share their colour, so both sides are even. */
internal fun writeYuv(pixels: IntArray, width: Int, height: Int, luma: Plane, blue: Plane, red: Plane) {
  for (row in 0 until height / 2) {
    for (column in 0 until width / 2) {
      var reds = 0
      var greens = 0
      var blues = 0
      for (corner in 0 until 4) {
        val x = 2 * column + corner % 2
        val y = 2 * row + corner / 2
        val pixel = pixels[y * width + x]
        val r = (pixel shr 16) and 0xff
        val g = (pixel shr 8) and 0xff
        val b = pixel and 0xff
        luma.put(x, y, 16 + ((11966 * r + 40254 * g + 4064 * b + 0x8000) shr 16))
        reds += r
        greens += g
        blues += b
      }
      blue.put(column, row, 128 + ((-6596 * reds - 22188 * greens + 28784 * blues + 0x20000) shr 18))
      red.put(column, row, 128 + ((28784 * reds - 26145 * greens - 2639 * blues + 0x20000) shr 18))
    }
  }
}
