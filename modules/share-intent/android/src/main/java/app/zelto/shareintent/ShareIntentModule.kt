package app.zelto.shareintent

import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class ShareIntentModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("ShareIntent")

    Events("onShare")
    OnStartObserving("onShare") { SharedText.onShare = { sendEvent("onShare") } }
    OnStopObserving("onShare") { SharedText.onShare = null }
    OnDestroy { SharedText.onShare = null }

    AsyncFunction<String?>("takeSharedText") { SharedText.take() }

    AsyncFunction<Double?>("clipLooksLikeDate") { appContext.reactContext?.let(::copiedDateTime)?.toDouble() }
  }
}
