package app.zelto.check

import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Wrong on purpose. The check demands this error, so that it can't pass by not having looked. */
class Misspelt : Module() {
  override fun definition() = ModuleDefinition {
    AsyncFunction("name") { text: String -> text.lenght }
  }
}
