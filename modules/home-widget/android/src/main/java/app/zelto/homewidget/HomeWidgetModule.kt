package app.zelto.homewidget

import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class HomeWidgetModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("HomeWidget")

    AsyncFunction("update") { record: Map<String, Any> ->
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      WidgetState.save(context, record)
      HomeWidgetProvider.redraw(context)
    }
  }
}
