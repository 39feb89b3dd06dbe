#include "engine/device/WebView.h"

#include "engine/device/Desktop.h"
#include "engine/device/PageWords.h"
#include "engine/templates/Class.h"

static Class<WebView> webViewEntry{"WebView"};

void WebView::Load(std::string page) {
  Stop();
  address = std::move(page);
  if (!IsWebAddress(address)) return Finish(address);
  request = WebRequest({.address = address, .timeout = 15, .limit = 1 << 20}, {this, &WebView::Arrived});
}

void WebView::Stop() {
  if (request) std::exchange(request, {}).Abort();
  address.clear();
  words.clear();
}

void WebView::Arrived(WebRequest& answer) {
  if (answer.Error().empty()) return Finish(PageWords(answer.Bytes()));
  Log::Warning("{}: {}", address, answer.Error());
  Finish(address);
}

void WebView::Finish(std::string read) {
  words = std::move(read);
  onPageFinished();
}

void WebView::Show(bool, Edge, float) { shown = true; }
void WebView::Hide(bool, Edge, float) { shown = false; }

bool WebView::Follow(const std::string& link) {
  const std::string scheme = link.substr(0, link.find("://"));
  if (!schemes.contains(scheme)) return false;
  onMessage(scheme, link);
  return true;
}

template ClassInfo& ClassInfo::Of<WebView>();
