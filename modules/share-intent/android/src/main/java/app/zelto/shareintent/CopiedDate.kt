package app.zelto.shareintent

import android.content.ClipDescription
import android.content.ClipboardManager
import android.content.Context
import android.os.Build

/** From Android 8 on a clip has a time. */
private const val TIMED_CLIPS = 26

/** From Android 12 on the user is told whenever an app reads a clip, and the phone says what is in one. */
private const val CLASSIFIED_CLIPS = 31

/** `ClipDescription.CLASSIFICATION_COMPLETE` */
private const val CLASSIFICATION_COMPLETE = 3

/** `TextClassifier.TYPE_DATE` and `TYPE_DATE_TIME` */
private val DATE_ENTITIES = listOf("date", "datetime")

/** When the clipboard's text was copied, if it seems to hold a date. */
internal fun copiedDateTime(context: Context): Long? {
  if (Build.VERSION.SDK_INT < TIMED_CLIPS) return null
  val clipboard = context.getSystemService(ClipboardManager::class.java) ?: return null
  val clip = clipboard.primaryClipDescription?.takeIf { it.hasMimeType("text/*") } ?: return null
  val likeDate = if (Build.VERSION.SDK_INT >= CLASSIFIED_CLIPS) isClassifiedAsDate(clip) else hasDigits(clipboard)
  return if (likeDate) clip.timestamp else null
}

private fun isClassifiedAsDate(clip: ClipDescription) =
  clip.classificationStatus == CLASSIFICATION_COMPLETE && DATE_ENTITIES.any { clip.getConfidenceScore(it) > 0f }

/** An appointment that is worth offering has at least an hour. */
private fun hasDigits(clipboard: ClipboardManager) =
  clipboard.primaryClip?.getItemAt(0)?.text?.any { it.isDigit() } == true
