package app.zelto.check

import app.zelto.homewidget.MINUTE
import app.zelto.homewidget.lastFeed
import app.zelto.homewidget.tellsSleep
import app.zelto.videoexport.Plane
import app.zelto.videoexport.VideoShape
import app.zelto.videoexport.writeYuv
import java.nio.ByteBuffer
import kotlin.math.abs

/** Runs what in our Kotlin needs no Android. */
fun main() {
  framesKeepTheirColours()
  framesKeepToTheirPlanes()
  videosKeepTheirPace()
  feedsAreToldInHoursAndMinutes()
  nobodyIsAwakeForDays()
}

private fun same(expected: Any, actual: Any, what: String) = check(expected == actual) { "$what: $actual, not $expected" }

/** Within two steps of 255, which nobody sees. */
private fun framesKeepTheirColours() {
  val steps = 0..255 step 15
  for (red in steps) for (green in steps) for (blue in steps) {
    val (luma, u, v) = List(3) { ByteBuffer.allocate(4) }
    writeYuv(IntArray(4) { (red shl 16) or (green shl 8) or blue }, 2, 2, Plane(luma, 2, 1), Plane(u, 1, 1), Plane(v, 1, 1))
    val y = (luma.value(0) - 16) / 219.0
    val cb = (u.value(0) - 128) / 224.0
    val cr = (v.value(0) - 128) / 224.0
    val seen = listOf(y + 1.5748 * cr, y - 0.1873 * cb - 0.4681 * cr, y + 1.8556 * cb).map { 255 * it }
    val furthest = seen.zip(listOf(red, green, blue)).maxOf { (was, wanted) -> abs(was - wanted) }
    check(furthest <= 2) { "rgb($red, $green, $blue) comes back as $seen" }
  }
}

/** Some encoders want rows that are longer than the picture, and both colours woven into one plane. */
private fun framesKeepToTheirPlanes() {
  val white = 0xffffff
  val luma = ByteBuffer.allocate(14)
  val colours = ByteBuffer.allocate(4)
  val reds = colours.duplicate().position(1).let { (it as ByteBuffer).slice() }
  writeYuv(intArrayOf(0, 0, white, white, 0, 0, white, white), 4, 2, Plane(luma, 7, 1), Plane(colours, 4, 2), Plane(reds, 4, 2))
  same(listOf(16, 16, 235, 235, 0, 0, 0, 16, 16, 235, 235, 0, 0, 0), List(14) { luma.value(it) }, "The rows")
  same(List(4) { 128 }, List(4) { colours.value(it) }, "The woven colours")
}

private fun videosKeepTheirPace() {
  val shape = VideoShape(1080, 1920, 30, 0.2)
  same(listOf(0L, 33_333L, 1_000_000L), listOf(0, 1, 30).map(shape::timeOf), "The times of frames")
  same(12_441_600, shape.bitRate, "The bit rate")
  same(60_000_000, VideoShape(2160, 3840, 60, 0.2).bitRate, "The highest bit rate")
}

private fun feedsAreToldInHoursAndMinutes() {
  val texts = mapOf("fmtM" to "{m} min", "fmtHM" to "{h} h {m} min", "feedTemplate" to "Fed {t} ago")
  fun told(minutes: Long) = lastFeed(MINUTE, MINUTE + minutes * MINUTE, texts::getValue)
  same(listOf("Fed 59 min ago", "Fed 1 h 0 min ago"), listOf(told(59), told(60)), "Around an hour")
  same("Fed 0 min ago", told(-5), "A feed ahead of the phone's clock")
  same("", lastFeed(0, MINUTE, texts::getValue), "No feed")
}

private fun ByteBuffer.value(index: Int) = get(index).toInt() and 0xff

private fun nobodyIsAwakeForDays() {
  val hour = 60 * MINUTE
  fun told(asleep: Boolean, hours: Long) = tellsSleep(MINUTE, asleep, MINUTE + hours * hour)
  same(listOf(true, false, true), listOf(told(false, 12), told(false, 13), told(true, 13)), "Asleep or awake")
  same(false, tellsSleep(0, false, MINUTE), "No sleep")
}
