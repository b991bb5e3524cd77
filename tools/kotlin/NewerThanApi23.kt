// The calls of ours that Debian's android.jar (API 23) lacks, declared for the check alone. The app runs from API 24
// on: whatever is newer than that needs a look at Build.VERSION.SDK_INT before it is called.
// Constants of Java classes can't be declared this way: our code names their values itself.

/** API 24 */
fun android.widget.RemoteViews.setChronometerCountDown(viewId: Int, isCountDown: Boolean): Unit = TODO()

/** API 26 */
val android.content.ClipDescription.timestamp: Long get() = TODO()

/** API 31 */
val android.content.ClipDescription.classificationStatus: Int get() = TODO()

/** API 31 */
fun android.content.ClipDescription.getConfidenceScore(entity: String): Float = TODO()
