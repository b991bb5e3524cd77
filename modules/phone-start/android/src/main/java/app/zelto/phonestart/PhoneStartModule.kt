package app.zelto.phonestart

import expo.modules.interfaces.taskManager.TaskManagerInterface
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class PhoneStartModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PhoneStart")

    AsyncFunction("registerTask") { name: String ->
      taskManager().registerTask(name, PhoneStartTask::class.java, emptyMap())
    }

    AsyncFunction("unregisterTask") { name: String ->
      taskManager().unregisterTask(name, PhoneStartTask::class.java)
    }
  }

  private fun taskManager() = checkNotNull(appContext.legacyModule<TaskManagerInterface>()) { "There is no task manager" }
}
