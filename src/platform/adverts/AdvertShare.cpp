/*
 * Turns an advert's JSON into a page to share and asks the player before it goes out. Both entry
 * points read the advert and let PageOf check its address first; if that is no web address, they
 * end without opening a window. The player's answer comes later, by callback, and leads either to
 * Share, which sends the chosen place as a step and hands the page to PlatformSDK, or to
 * AnnounceManager with the bare address.
 */
#include "platform/adverts/AdvertShare.h"

#include "common/Requests.h"
#include "engine/device/Desktop.h"
#include "platform/adverts/AdvertAddress.h"
#include "platform/PlatformSDK.h"
#include "platform/sdk/SdkAnswers.h"
#include "startup/notices/AnnounceManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/boxes/MessageBoxWindowMultiOpts.h"
#include "ui/MessageBoxManager.h"

namespace {
// The ids that an advert writes in "button": "1,3" offers Friends and OwnPage.
enum Choice { Friends = 1, Moments, OwnPage };

std::optional<SdkMap> PageOf(SdkTexts& advert) {
  const std::string address = AdvertAddress::ForShare(advert["url"]);
  if (!IsWebAddress(address)) {
    Log::Warning("an advert shares what is no page");
    return {};
  }
  return SdkMap{{"webTitle", advert["title"]},
                {"webDesc", advert["description"]},
                {"webUrl", address},
                {"webIcon", advert["img"]}};
}

void Share(SdkMap page, bool withMoments) {
  const std::string where = withMoments ? "0" : "1";
  page.Set("shareWhere", where);
  CommonMethod::SendSetServerStep("AdsWechatShare", where);
  PlatformSDK::ShareWeb(page);
}
}

void AdvertShare::Offer(const std::string& args) {
  SdkTexts advert = ReadTexts(args);
  const auto page = PageOf(advert);
  if (!page) return;
  const auto answer = [page](int button) {
    // Button 1 shares with "0", any other from 0 up with "1"; a negative answer shares nothing.
    if (button >= 0) Share(*page, button == 1);
  };
  auto* box = MessageBoxManager::CreateMessageBox({.name = MessageBoxManager::MessageBoxType::WeChatShareBox,
                                                   .title = T("WeChatShareTitle"),
                                                   .content = T("WeChatShareContent"),
                                                   .callback = answer,
                                                   .boxType = BoxType::TwoButtom,
                                                   .isOpenClose = true});
  if (!box) return;
  box->SetConfirmButtonText(T("WeChatShareYes"));
  box->SetCancelButtonText(T("WeChatShareNo"));
}

void AdvertShare::OfferChoice(const std::string& args) {
  SdkTexts advert = ReadTexts(args);
  const auto page = PageOf(advert);
  if (!page) return;
  const std::string address = page->Get("webUrl"), ids = advert["button"], words = advert["button_text"];
  if (ids.empty()) return AnnounceManager::Instance().OpenWeChatShare(address);

  std::vector<WindowOption> options;
  auto* window = MessageBoxManager::CreateMultiOptBoxWindow();
  if (!window) return;
  const auto idList = text::Split(std::string_view(ids), ","), wordList = text::Split(std::string_view(words), ",");
  // The shortest list sets the count: ids "1,2,3" with two words make two options. An id that is
  // no number becomes 0, which `choose` matches with nothing, so that option only closes the
  // window.
  for (size_t i = 0; i < std::min({idList.size(), wordList.size(), window->MostOptions()}); ++i) {
    options.push_back({std::string(wordList[i]), text::ParseOr(idList[i], 0)});
  }
  // The window may be gone when the answer comes, so a handle holds it and is tested before
  // closing.
  const auto choose = [page, address, window = Handle<MessageBoxWindowMultiOpts>(*window)](int choice) {
    if (choice == OwnPage) AnnounceManager::Instance().OpenWeChatShare(address);
    if (choice == Friends || choice == Moments) Share(*page, choice == Moments);
    if (window) window->Close(true);
  };
  window->Init(advert["tip_title"], advert["tip_desc"], choose, std::move(options));
}
