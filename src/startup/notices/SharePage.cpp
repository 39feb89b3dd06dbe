#include <charconv>
#include <nlohmann/json.hpp>

#include "base/Text.h"
#include "data/settings/DeviceData.h"
#include "engine/device/Desktop.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/Picture.h"
#include "engine/device/WebRequest.h"
#include "engine/device/WebView.h"
#include "framework/actions/ActionQueueManager.h"
#include "platform/PlatformSDK.h"
#include "startup/notices/AnnounceManager.h"

// The page whose links share things: what of the AnnounceManager deals with it.

static Area WholeScreen(Orientation held) {
  const auto [width, height] = DeviceData::DeviceBaseScreenResolution();
  const Area lying{0, 0, static_cast<float>(width), static_cast<float>(height)};
  return held == Orientation::Portrait ? Area{0, 0, lying.height, lying.width} : lying;
}

static std::string Unescape(std::string_view link) {
  std::string plain;
  for (size_t i = 0; i < link.size(); ++i) {
    uint8_t byte = 0;
    const char* digits = link.data() + i + 1;
    const bool isEscape =
        link[i] == '%' && i + 2 < link.size() && std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2;
    plain += isEscape ? static_cast<char>(byte) : link[i];
    if (isEscape) i += 2;
  }
  return plain;
}

static std::optional<std::string> TextOf(const nlohmann::json& data, const char* key) {
  const auto value = data.find(key);
  if (value == data.end()) return {};
  return value->is_string() ? value->get<std::string>() : value->dump();
}

static void ShareWeb(const nlohmann::json& data) {
  static constexpr std::pair<const char*, const char*> keys[] = {{"title", "webTitle"},
                                                                 {"description", "webDesc"},
                                                                 {"url", "webUrl"},
                                                                 {"img", "webIcon"},
                                                                 {"shareWhere", "shareWhere"}};
  SdkMap request;
  for (const auto& [ofLink, ofRequest] : keys) {
    const auto value = TextOf(data, ofLink);
    if (!value) return Log::Warning("a link to share lacks \"{}\"", ofLink);
    request[ofRequest] = *value;
  }
  PlatformSDK::ShareWeb(request);
}

// The address comes from a web page, so nothing of it but letters and digits may get into a file's name.
static std::string ExtensionOf(std::string_view url) {
  const size_t dot = url.rfind('.');
  if (dot == url.npos) return "";
  const std::string_view rest = url.substr(dot + 1);
  return {rest.begin(), std::ranges::find_if_not(rest, [](unsigned char letter) { return std::isalnum(letter); })};
}

void AnnounceManager::OpenWeChatShare(const std::string& url) {
  if (!webView) MakeShareView();
  webView->frame = WholeScreen(Orientation::LandscapeLeft);
  webView->Load(url);
  webView->Show(false, WebView::Edge::Top, 0.4f);
}

void AnnounceManager::MakeShareView() {
  webView = &node.Add<WebView>();
  webView->toolbar = {.shown = true, .onTop = true, .adjustsInset = true};
  webView->userAgent += "qmyx_android";
  const auto listen = [view = webView] {
    view->ListenTo("wxshare");
    view->ListenTo("imageshare");
  };
  listen();
  webView->onPageFinished.Add(listen);
  webView->onMessage.Add({this, &AnnounceManager::OnShareLink});
  webView->onTurned.Add([view = webView](Orientation held) {
    if (held == Orientation::LandscapeLeft || held == Orientation::Portrait) view->frame = WholeScreen(held);
  });
  webView->onCloseRequest = [this] {
    DestroyWebViewDeferred();
    return true;
  };
  Run(StandUpright());
}

Routine AnnounceManager::StandUpright() {
  co_await NextFrame();
  TheScreen().orientation = Orientation::Portrait;
  TheScreen().mayTurnTo = {Orientation::Portrait};
  co_await Until([this] { return !webView; });
  TheScreen().mayTurnTo = {Orientation::LandscapeLeft, Orientation::LandscapeRight};
  TheScreen().orientation = Orientation::Automatic;
}

void AnnounceManager::OnShareLink(const std::string& scheme, const std::string& link) {
  Log::Info("Link:{}", link);
  const auto data = nlohmann::json::parse(text::Replace(Unescape(link), scheme + "://data=", ""), nullptr, false);
  if (scheme == "wxshare") return ShareWeb(data);
  if (const auto image = TextOf(data, "img")) Run(ShareImage(*image));
}

Routine AnnounceManager::ShareImage(std::string url) {
  const std::string extension = ExtensionOf(url);
  if (!IsWebAddress(url) || extension.empty()) co_return Log::Error("no picture to share: {}", url);
  WebRequest request = WebRequest::Get(url);
  co_await request;
  if (!request.Error().empty()) co_return Log::Error("{}", request.Error());
  const auto picture = ReadPicture(request.Bytes());
  if (!picture) co_return Log::Error("{}: {}", url, picture.error());

  const std::string file = fmt::format("{}/imgToShare.{}", ThePaths().persistent, extension);
  const auto written = WriteFile(file, Png(*picture));
  if (!written) co_return Log::Error("存储图片文件失败:{}", written.error());
  PlatformSDK::ScreenShot({{"filePath", file}});
}

void AnnounceManager::DestroyWebView() {
  if (!webView) return;
  webView->Stop();
  webView->ClearCache();
  webView->Hide(false, WebView::Edge::None, 0.4f);
  Destroy(std::exchange(webView, nullptr).Get());
}

void AnnounceManager::DestroyWebViewDeferred() {
  Run(ActionQueueHelper::DelayCoroutine({this, &AnnounceManager::DestroyWebView}, 1));
}
