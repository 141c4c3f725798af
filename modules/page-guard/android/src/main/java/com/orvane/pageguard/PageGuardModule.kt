package com.orvane.pageguard

import android.content.Context
import android.graphics.Bitmap
import android.view.ViewGroup
import android.webkit.GeolocationPermissions
import android.webkit.PermissionRequest
import android.webkit.WebStorage
import android.webkit.WebView
import com.reactnativecommunity.webview.RNCWebChromeClient
import com.reactnativecommunity.webview.RNCWebView
import expo.modules.kotlin.AppContext
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import expo.modules.kotlin.views.ExpoView

class PageGuardModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PageGuard")
    View(PageGuard::class) {}

    AsyncFunction("deleteStorageAsync") {
      WebStorage.getInstance().deleteAllData()
      appContext.reactContext?.let { context ->
        // The photos and films that the user took for a page's form.
        context.getExternalFilesDir(null)?.listFiles()?.forEach { it.delete() }
        // All pages share one cache, and only a view can empty it.
        WebView(context).run {
          clearCache(true)
          destroy()
        }
      }
    }.runOnQueue(Queues.MAIN)
  }
}

/** Refuses the web pages beside it what the user has allowed the app, such as the camera. */
class PageGuard(context: Context, appContext: AppContext) : ExpoView(context, appContext) {
  override fun onLayout(changed: Boolean, left: Int, top: Int, right: Int, bottom: Int) {
    super.onLayout(changed, left, top, right, bottom)
    (parent as? ViewGroup)?.let(::guard)
  }

  private fun guard(group: ViewGroup) {
    for (index in 0 until group.childCount) {
      val child = group.getChildAt(index)
      if (child is RNCWebView) {
        if (child.webChromeClient !is RefusingClient) child.webChromeClient = RefusingClient(child)
      } else if (child is ViewGroup) {
        guard(child)
      }
    }
  }
}

private class RefusingClient(page: RNCWebView) : RNCWebChromeClient(page) {
  init {
    // It takes the place of one that told the app of new windows. Where none may open, nobody asks for one.
    setHasOnOpenWindowEvent(true)
  }

  // Some versions of the system's web view end the app where a film has no picture of its own, and none is given here.
  override fun getDefaultVideoPoster(): Bitmap = Bitmap.createBitmap(50, 50, Bitmap.Config.ARGB_8888)

  override fun onPermissionRequest(request: PermissionRequest) = request.deny()

  override fun onGeolocationPermissionsShowPrompt(origin: String, callback: GeolocationPermissions.Callback) =
    callback.invoke(origin, false, false)
}
