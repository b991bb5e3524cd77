package app.zelto.shareintent

import android.app.Activity
import android.content.Intent
import android.os.Bundle

/**
 * Takes a shared text and opens the app. The main activity doesn't do so itself: Android hands it the intent that
 * started it again whenever it is restored, and the text would arrive a second time.
 */
class ShareActivity : Activity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    intent.getCharSequenceExtra(Intent.EXTRA_TEXT)?.let { SharedText.put(it.toString()) }
    packageManager.getLaunchIntentForPackage(packageName)?.let { startActivity(it) }
    finish()
  }
}
