package com.orvane.backgesture

import android.content.Context
import android.graphics.Rect
import android.os.Build
import expo.modules.kotlin.AppContext
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import expo.modules.kotlin.views.ExpoView

class BackGestureShieldModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("BackGestureShield")
    View(BackGestureShield::class) {}
  }
}

/**
 * Keeps the system's back gesture away from the area that the view covers. At each edge of the screen the system grants only
 * 200 dp of such areas, counted from below.
 */
class BackGestureShield(context: Context, appContext: AppContext) : ExpoView(context, appContext) {
  override fun onLayout(changed: Boolean, left: Int, top: Int, right: Int, bottom: Int) {
    super.onLayout(changed, left, top, right, bottom)
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) {
      systemGestureExclusionRects = listOf(Rect(0, 0, right - left, bottom - top))
    }
  }
}
