#include "engine/device/WebView.h"

#include "engine/templates/Class.h"

static Class<WebView> entry{"WebView"};

void WebView::Show(bool, Edge, float) { shown = true; }
void WebView::Hide(bool, Edge, float) { shown = false; }

bool WebView::Follow(const std::string& link) {
  const std::string scheme = link.substr(0, link.find("://"));
  if (!schemes.contains(scheme)) return false;
  onMessage(scheme, link);
  return true;
}
