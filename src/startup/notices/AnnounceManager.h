#pragma once
#include "framework/core/Singleton_Enjin.h"
#include "ui/widgets/AssetAutoReleasePool.h"

class AnnounceWindowPage;
class WebView;

enum class WebType { INNER_URL, LOGIN_URL, USER_AGREEMENT, SECRET_PROJECT };  // the last is the privacy text

// Shows web pages inside the game: announcements and legal texts in a window, and a page whose links share things.
class AnnounceManager : public Singleton_Enjin<AnnounceManager> {
 public:
  void TryOpenAnnounce(WebType type, bool refresh = false);  // `refresh`: asks the server for the notices' address
  void AutoOpenLoginAnnounce() { Run(OpenLoginAnnounceSoon()); }
  void OpenWeb(const std::string& url);  // in the window that is open, if one is
  void CloseWeb();
  void UnloadAssets() { assetPool.Release(); }
  AnnounceWindowPage* CurWeb() const { return curWeb; }
  static bool IsLegalUrl(std::string_view url) { return !url.empty(); }

  // Over the whole screen, held upright.
  void OpenWeChatShare(const std::string& url);
  void DestroyWebView();
  void DestroyWebViewDeferred();
  void OpeniOSFullScreenWebView(const std::string&) {}  // of another platform

 private:
  Routine OpenLoginAnnounceSoon();
  Routine AskForNotices();
  void OpenNotices(const std::string& url);
  void OpenTitled(const std::string& url, const std::string& title);
  bool MakeWindow();

  void MakeShareView();
  void OnShareLink(const std::string& scheme, const std::string& link);
  Routine ShareImage(std::string url);
  Routine StandUpright();

  bool loadingWebUrl = false;
  Handle<AnnounceWindowPage> curWeb;
  AssetAutoReleasePool assetPool;
  Handle<WebView> webView;
};
extern template ClassInfo& ClassInfo::Of<AnnounceManager>();
