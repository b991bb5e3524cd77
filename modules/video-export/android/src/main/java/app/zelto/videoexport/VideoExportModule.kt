package app.zelto.videoexport

import android.net.Uri
import expo.modules.kotlin.Promise
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.File
import java.util.concurrent.Executors

class VideoExportModule : Module() {
  /** Every call runs here, in its order. The thread that all modules share stays free. */
  private val worker = Executors.newSingleThreadExecutor()
  private var writer: Mp4Writer? = null
    set(value) {
      field = value
      keepScreenOn(value != null)
    }

  override fun definition() = ModuleDefinition {
    Name("VideoExport")

    AsyncFunction("start") { path: String, width: Int, height: Int, fps: Int, bitsPerPixel: Double, promise: Promise ->
      answer(promise) {
        discard()
        writer = Mp4Writer(File(path), VideoShape(width, height, fps, bitsPerPixel))
        null
      }
    }

    AsyncFunction("appendFrame") { uri: String, promise: Promise ->
      answer(promise) {
        started().append(File(requireNotNull(Uri.parse(uri).path)))
        null
      }
    }

    AsyncFunction("finish") { promise: Promise ->
      answer(promise) {
        val file = started().finish()
        writer = null
        Uri.fromFile(file).toString()
      }
    }

    AsyncFunction("cancel") { promise: Promise ->
      answer(promise) {
        discard()
        null
      }
    }

    OnDestroy {
      worker.execute { discard() }
      worker.shutdown()
    }
  }

  /** A recording outlasts the screen's timeout with nobody touching it, and a dark screen draws no frames. */
  private fun keepScreenOn(on: Boolean) {
    val activity = runCatching { appContext.currentActivity }.getOrNull() ?: return
    activity.runOnUiThread { activity.window.decorView.keepScreenOn = on }
  }

  private fun started() = checkNotNull(writer) { "No video was started" }

  private fun discard() {
    writer?.cancel()
    writer = null
  }

  /** Running out of memory for a frame is a failed video too, and no reason to end the app. */
  private fun answer(promise: Promise, work: () -> String?) {
    worker.execute {
      runCatching(work).fold({ promise.resolve(it) }, { promise.reject("ERR_VIDEO_EXPORT", it.message, it) })
    }
  }
}
