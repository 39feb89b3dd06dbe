#include "startup/notices/AnnounceManager.h"

#include "assets/AssetManager.h"
#include "data/settings/GameConfigData.h"
#include "engine/templates/Template.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "protocol/hero.h"
#include "startup/Events.h"
#include "startup/notices/AnnounceWindowPage.h"
#include "ui/GlobalLazyMessageManager.h"

void AnnounceManager::TryOpenAnnounce(WebType type, bool refresh) {
  if (loadingWebUrl) return;
  switch (type) {
    case WebType::INNER_URL:
      if (refresh) return void(Run(AskForNotices()));
      return OpenNotices(GameConfigData::gameInnerUrl);
    case WebType::LOGIN_URL: return OpenWeb(GameConfigData::noticeUrl);
    case WebType::USER_AGREEMENT:
      return OpenTitled(GameConfigData::userAgreementUrl, GameConfigData::userAgreementText);
    case WebType::SECRET_PROJECT:
      return OpenTitled(GameConfigData::secretProjectUrl, GameConfigData::secretProjectText);
  }
}

Routine AnnounceManager::OpenLoginAnnounceSoon() {
  co_await Frames(10);
  OpenWeb(GameConfigData::noticeUrl);
}

Routine AnnounceManager::AskForNotices() {
  loadingWebUrl = true;
  const auto info = co_await Ask(msg::CSKVInfo{});
  loadingWebUrl = false;
  if (!info) co_return;
  for (const auto& entry : info->entrys) {
    if (entry->key == msg::KeyValueEnum::NotifyUrl) co_return OpenNotices(entry->value);
  }
}

void AnnounceManager::OpenNotices(const std::string& url) {
  if (IsLegalUrl(url)) return OpenWeb(url);
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("web_empty");
}

void AnnounceManager::OpenTitled(const std::string& url, const std::string& title) {
  OpenWeb(url);
  if (curWeb) curWeb->SetTitle(title);
}

void AnnounceManager::OpenWeb(const std::string& url) {
  Log::Info("Web URL:{}", url);
  if (!IsLegalUrl(url)) return EventManager::TriggerEvent(CommonEvent::On_SwitchNotice);
  if (curWeb || MakeWindow()) curWeb->OpenWeb(url);
}

bool AnnounceManager::MakeWindow() {
  const std::string path = "restobundle/UI/AnnounceWindow";
  const auto source = AssetManager::Instance().LoadAssetImmediately<Template>(path);
  if (!source) {
    Log::Error("Can not get AnnounceWindow.prefeb");
    return false;
  }
  assetPool.RegisterReference(path);
  Node* parent = Find("GameMain/MessageBoxCanvas/WebViewTrans");
  if (!parent) {
    Log::Error("WebViewTrans Not Found!");
    UnloadAssets();
    return false;
  }
  curWeb = &Copy(*source, parent).GetOrAdd<AnnounceWindowPage>();
  curWeb->node.SetName("AnnounceWindow");
  return true;
}

void AnnounceManager::CloseWeb() {
  if (const auto window = std::exchange(curWeb, nullptr)) window->Close();
  UnloadAssets();
}

template ClassInfo& ClassInfo::Of<AnnounceManager>();
