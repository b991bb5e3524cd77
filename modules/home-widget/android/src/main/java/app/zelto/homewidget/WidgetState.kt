package app.zelto.homewidget

import android.content.Context
import org.json.JSONObject

internal const val MINUTE = 60_000L

/** As in lib/data/entry/timer-measures.ts: a sleep after that wasn't logged. */
private const val LONGEST_AWAKE = 12 * 60 * MINUTE

/** The last record that the app sent, as lib/platform/app/home-widget-types.ts describes it. It outlives a restart. */
internal class WidgetState(private val record: JSONObject) {
  val since = record.optLong("since")
  val feedAt = record.optLong("feedAt")

  fun text(field: String): String = record.optString(field)

  fun lastFeed(now: Long) = lastFeed(feedAt, now, ::text)

  fun tellsSleep(now: Long) = tellsSleep(since, record.optBoolean("asleep"), now)

  companion object {
    private const val KEY = "state"

    fun save(context: Context, record: Map<String, Any>) {
      preferences(context).edit().putString(KEY, JSONObject(record).toString()).apply()
    }

    /** None before the app has run for the first time. */
    fun load(context: Context) = preferences(context).getString(KEY, null)?.let { WidgetState(JSONObject(it)) }

    private fun preferences(context: Context) = context.getSharedPreferences("home-widget", Context.MODE_PRIVATE)
  }
}

/** Empty without a feed. The texts are those of the record. */
internal fun lastFeed(feedAt: Long, now: Long, text: (String) -> String): String {
  if (feedAt == 0L) return ""
  val minutes = maxOf(0L, now - feedAt) / MINUTE
  val elapsed = text(if (minutes < 60) "fmtM" else "fmtHM")
    .replace("{h}", "${minutes / 60}")
    .replace("{m}", "${minutes % 60}")
  return text("feedTemplate").replace("{t}", elapsed)
}

/** Whether it can still say that the baby is asleep or awake. */
internal fun tellsSleep(since: Long, asleep: Boolean, now: Long) =
  since != 0L && (asleep || now - since <= LONGEST_AWAKE)
