package app.zelto.homewidget

import android.app.PendingIntent
import android.content.Context
import android.content.Intent
import android.net.Uri
import android.os.SystemClock
import android.view.View
import android.widget.RemoteViews

/** By the kind of entry, which names both the label in the record and the route of the form. */
private val BUTTONS = mapOf(
  "sleep" to R.id.home_widget_sleep,
  "feed" to R.id.home_widget_feed,
  "diaper" to R.id.home_widget_diaper,
)

/** Without a record it has the app's name, and opens the app. */
internal fun widgetViews(context: Context, state: WidgetState?, now: Long): RemoteViews {
  val views = RemoteViews(context.packageName, R.layout.home_widget)
  context.packageManager.getLaunchIntentForPackage(context.packageName)?.let {
    views.setOnClickPendingIntent(android.R.id.background, opening(context, it))
  }
  views.show(R.id.home_widget_title, state?.text("title") ?: context.applicationInfo.loadLabel(context.packageManager))
  BUTTONS.forEach { (kind, button) -> views.show(button, state?.text(kind) ?: "") }
  if (state == null) return views

  // The launcher lets the time run by itself. It counts from the phone's start, not by the clock.
  val counts = state.tellsSleep(now)
  views.show(R.id.home_widget_state, if (counts) state.text("stateLabel") else "")
  views.show(R.id.home_widget_last_feed, state.lastFeed(now))
  views.show(R.id.home_widget_status, if (counts || state.since == 0L) state.text("status") else "")

  val base = SystemClock.elapsedRealtime() - maxOf(0L, now - state.since)
  views.setChronometer(R.id.home_widget_since, base, null, counts)
  views.setViewVisibility(R.id.home_widget_since, if (counts) View.VISIBLE else View.GONE)

  // For the baby whose name stands above them, whoever was chosen in the app since.
  val babyId = state.text("babyId")
  val forBaby = if (babyId.isEmpty()) "" else "for/$babyId?to="
  BUTTONS.forEach { (kind, button) ->
    val form = Intent(Intent.ACTION_VIEW, Uri.parse("${state.text("scheme")}://${forBaby}entry/$kind"))
    views.setOnClickPendingIntent(button, opening(context, form.setPackage(context.packageName)))
  }
  return views
}

private fun RemoteViews.show(view: Int, text: CharSequence) {
  setTextViewText(view, text)
  setViewVisibility(view, if (text.isEmpty()) View.GONE else View.VISIBLE)
}

private fun opening(context: Context, intent: Intent) =
  PendingIntent.getActivity(context, 0, intent.addFlags(Intent.FLAG_ACTIVITY_NEW_TASK), PendingIntent.FLAG_IMMUTABLE)
