#include "startup/notices/AnnounceWindowPage.h"

#include "base/Parse.h"
#include "data/settings/DeviceData.h"
#include "engine/device/Device.h"
#include "engine/device/WebView.h"
#include "platform/HalvoranPlugin.h"
#include "startup/notices/AnnounceManager.h"

static Class<AnnounceWindowPage> announceWindowPageEntry{"AnnounceWindowPage"};

// "Android OS 9 / API-28 (build)"
static int ApiLevelOf(std::string_view system) {
  const size_t dash = system.find('-');
  return dash == system.npos ? 0 : text::ParseOr(system.substr(dash + 1, 3), 0);
}

static Vec2 ScreenSize() {
  const auto [width, height] = DeviceData::DeviceBaseScreenResolution();
  return {static_cast<float>(width), static_cast<float>(height)};
}

void AnnounceWindowPage::OpenWeb(const std::string& url) {
  node.SetActive(true);
  apiLevel = ApiLevelOf(TheDevice().system);
  if (!UsesEngineView()) {
    const auto [top, left, bottom, right] = ReSize();
    HalvoranPlugin::OpenWebview(url, top, left, bottom, right, 1);
    return Log::Info("QM WebView Open");
  }
  if (!webView) {
    webView = &screen->node.GetOrAdd<WebView>();
    webView->onPageFinished.Add({this, &AnnounceWindowPage::ShowWords});
  }
  words = "";
  webView->background = {1, 1, 1, 0};
  webView->frame = GetFrame();
  webView->Load(url);
  webView->Show(false, WebView::Edge::None, 0.4f);
  Log::Info("the web view opens");
}

// No other system has the plug-in.
bool AnnounceWindowPage::UsesEngineView() const { return apiLevel > 22 || !TheDevice().system.starts_with("Android"); }

void AnnounceWindowPage::ShowWords() {
  words = webView->Words();
  words->Rect().SetAnchored({0, 0});  // from the top
}

Area AnnounceWindowPage::GetFrame() const {
  const Vec2 whole = ScreenSize(), own = node.rect->Size();
  const Vec2 pixels{whole.x / own.x, whole.y / own.y};
  const Vec2 size = screen->Size() * pixels, offset = screen->Anchored() * pixels;
  const float down = UsesEngineView() ? -offset.y : offset.y;  // the engine counts from the top
  return {(whole.x - size.x) / 2 + offset.x, (whole.y - size.y) / 2 + down, size.x, size.y};
}

AnnounceWindowPage::Margins AnnounceWindowPage::ReSize() const {
  const Vec2 whole = ScreenSize();
  const Area frame = GetFrame();
  const Margins margins{ToInt<int>(whole.y - frame.height - frame.y), ToInt<int>(frame.x), ToInt<int>(frame.y),
                        ToInt<int>(whole.x - frame.width - frame.x)};
  Log::Info("Web Screen tlbr:{} {} {} {}", margins.top, margins.left, margins.bottom, margins.right);
  return margins;
}

void AnnounceWindowPage::ClickClose() { AnnounceManager::Instance().CloseWeb(); }

void AnnounceWindowPage::Close() {
  node.SetActive(false);
  if (const auto view = std::exchange(webView, nullptr)) {
    view->Hide(false, WebView::Edge::None, 0.4f);
    view->Stop();
    view->ClearCache();
    Log::Info("the web view closes");
  } else {
    HalvoranPlugin::CloseWebview();
    Log::Info("QM WebView Close");
  }
  Destroy(&node);
}

template ClassInfo& ClassInfo::Of<AnnounceWindowPage>();
