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
        luma.put(x, y, 16 + ((47 * r + 157 * g + 16 * b + 128) shr 8))
        reds += r
        greens += g
        blues += b
      }
      blue.put(column, row, 128 + ((-26 * reds - 86 * greens + 112 * blues + 512) shr 10))
      red.put(column, row, 128 + ((112 * reds - 102 * greens - 10 * blues + 512) shr 10))
    }
  }
}
