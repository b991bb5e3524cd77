package app.zelto.shareintent

import java.util.concurrent.atomic.AtomicReference

/** Holds the last shared text until the app takes it. */
internal object SharedText {
  private val waiting = AtomicReference<String?>()

  @Volatile var onShare: (() -> Unit)? = null

  fun put(text: String) {
    waiting.set(text)
    onShare?.invoke()
  }

  fun take(): String? = waiting.getAndSet(null)
}
