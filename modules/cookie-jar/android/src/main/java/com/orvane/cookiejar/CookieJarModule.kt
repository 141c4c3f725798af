package com.orvane.cookiejar

import com.facebook.react.modules.network.ForwardingCookieHandler
import com.facebook.react.modules.network.OkHttpClientFactory
import com.facebook.react.modules.network.OkHttpClientProvider
import com.facebook.react.modules.network.ReactCookieJarContainer
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import okhttp3.JavaNetCookieJar

/**
 * Has pictures asked for with the cookies of their host, as all else is: many are for signed-in users only. No answer is
 * kept in a cache of the system's, which would outlive the account.
 */
class CookieJarModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("CookieJar")

    OnCreate {
      OkHttpClientProvider.setOkHttpClientFactory(
        OkHttpClientFactory {
          val cookies = ReactCookieJarContainer()
          cookies.setCookieJar(JavaNetCookieJar(ForwardingCookieHandler()))
          OkHttpClientProvider.createClientBuilder().cookieJar(cookies).build()
        }
      )
    }
  }
}
