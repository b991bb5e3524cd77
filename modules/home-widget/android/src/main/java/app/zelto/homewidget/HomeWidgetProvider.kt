package app.zelto.homewidget

import android.app.AlarmManager
import android.app.PendingIntent
import android.appwidget.AppWidgetManager
import android.appwidget.AppWidgetProvider
import android.content.ComponentName
import android.content.Context
import android.content.Intent

/** Whatever it is told of, a new widget, a restart, another time or the next minute, it draws again. */
class HomeWidgetProvider : AppWidgetProvider() {
  override fun onReceive(context: Context, intent: Intent) = redraw(context)

  companion object {
    fun redraw(context: Context) {
      val manager = AppWidgetManager.getInstance(context) ?: return
      val widgets = manager.getAppWidgetIds(ComponentName(context, HomeWidgetProvider::class.java))
      if (widgets.isEmpty()) return
      val state = WidgetState.load(context)
      val now = System.currentTimeMillis()
      manager.updateAppWidget(widgets, widgetViews(context, state, now))
      if (state != null && state.feedAt != 0L) redrawAt(context, now + MINUTE - (now - state.feedAt).mod(MINUTE))
    }

    /** It never wakes the phone: what is due while that sleeps comes when the screen is on again. */
    private fun redrawAt(context: Context, time: Long) {
      val intent = Intent(context, HomeWidgetProvider::class.java)
      val redraw = PendingIntent.getBroadcast(context, 0, intent, PendingIntent.FLAG_IMMUTABLE)
      context.getSystemService(AlarmManager::class.java).set(AlarmManager.RTC, time, redraw)
    }
  }
}
