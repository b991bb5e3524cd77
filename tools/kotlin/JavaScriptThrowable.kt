package io.github.expo.modules.v2

/** Expo's exceptions descend from this class, which isn't among the sources that the check compiles. */
open class JavaScriptThrowable(message: String? = null, cause: Throwable? = null) : Throwable(message, cause)
