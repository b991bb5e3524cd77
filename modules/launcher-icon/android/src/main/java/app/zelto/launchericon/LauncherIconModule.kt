package app.zelto.launchericon

import android.content.ComponentName
import android.content.Context
import android.content.Intent
import android.content.pm.PackageManager
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Each icon is a launcher entry of its own, made by with-launcher-icons.ts. One of them is enabled. */
class LauncherIconModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("LauncherIcon")

    AsyncFunction("getAppIcon") { names: List<String> ->
      val shown = shownEntries()
      names.find { entry(it) in shown }
    }

    AsyncFunction("setAppIcon") { name: String, names: List<String> ->
      // The new one first, so that the app has an icon at every moment.
      enable(entry(name), true)
      val shown = shownEntries()
      names.filter { it != name && entry(it) in shown }.forEach { enable(entry(it), false) }
    }
  }

  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  private fun entry(name: String) = ComponentName(context.packageName, "${context.packageName}.icon_$name")

  private fun shownEntries(): List<ComponentName> {
    val launcher = Intent(Intent.ACTION_MAIN).addCategory(Intent.CATEGORY_LAUNCHER).setPackage(context.packageName)
    return context.packageManager.queryIntentActivities(launcher, 0)
      .map { ComponentName(it.activityInfo.packageName, it.activityInfo.name) }
  }

  private fun enable(entry: ComponentName, enabled: Boolean) {
    val state =
      if (enabled) PackageManager.COMPONENT_ENABLED_STATE_ENABLED
      else PackageManager.COMPONENT_ENABLED_STATE_DISABLED
    context.packageManager.setComponentEnabledSetting(entry, state, PackageManager.DONT_KILL_APP)
  }
}
