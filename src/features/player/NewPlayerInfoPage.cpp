/*
 * Opens the sub pages and further pages that the player's page leads to. A sub page is spawned
 * under this page's node when first wanted, kept in its handle, and from then on only shown and
 * hidden. Closing the page hides them all.
 */
#include "features/player/NewPlayerInfoPage.h"

#include "features/collections/DecorateFarmePageManager.h"
#include "features/player/identity/PlayerInfoFlagSubPage.h"
#include "features/player/identity/PlayerInfoRedeemCodeSubPage.h"
#include "features/player/identity/PlayerInfoSwitchLangSubPage.h"
#include "features/player/settings/PlayerInfoSettingSubPage.h"
#include "framework/config/GameConfig.h"
#include "platform/AIHelpTool.h"
#include "platform/PlatformSDK.h"
#include "startup/notices/AnnounceManager.h"
#include "ui/widgets/Spawn.h"

static PageClass<NewPlayerInfoPage> newPlayerInfoPageEntry{"PlayerInfoPageNew"};

void NewPlayerInfoPage::DoOpen() {
  PlayerIdentityPage::DoOpen();
  auditHide->SetActive(GameConfig::AuditTag != 1);
}

void NewPlayerInfoPage::DoClose(bool immediately) {
  PlayerIdentityPage::DoClose(immediately);
  // Without this, a sub page left open would still be showing if the same page were opened again.
  CloseAllSubPage();
}

// Spawns only while the handle is empty, so a failed attempt is repeated at the next call. Gives
// null when there is nothing to show, which callers must check before using it.
template <class T>
T* NewPlayerInfoPage::Make(Handle<T>& subPage, const std::string& name) {
  if (!subPage) subPage = Spawn<T>("restobundle/Pages/PlayerInfoSubPage/SubPage/" + name, node);
  if (subPage) subPage->node.SetActive(true);
  return subPage.Get();
}

void NewPlayerInfoPage::OpenSubPage(int type) {
  switch (type) {
    case Flag:
      // Init runs at each opening, not just after the spawn.
      if (auto* flags = Make(changeFlag, "ChangeFlagSubPage")) flags->Init();
      break;
    case RedeemCode: Make(redeemCode, "RedeemCodeSubPage"); break;
    // A page of its own, which CloseAllSubPage does not touch.
    case ChangeName: OpenPage("ChangeNamePage"); break;
    case Settings:
      if (auto* settings = Make(settingPage, "SettingSubPage")) settings->Init(BaseSettingTabPage::Picture);
      break;
    case Language: Make(switchLang, "SwitchLangSubPage"); break;
  }
}

void NewPlayerInfoPage::CloseAllSubPage() {
  for (Component* subPage :
       std::initializer_list<Component*>{changeFlag.Get(), redeemCode.Get(), settingPage.Get(), switchLang.Get()}) {
    // Sub pages that were never opened are null here.
    if (subPage) subPage->node.SetActive(false);
  }
}

void NewPlayerInfoPage::OnClickDecorateFramePage() { DecorateFarmePageManager::OpenecorateFarmePage(); }

void NewPlayerInfoPage::OnClickNotice() { AnnounceManager::Instance().TryOpenAnnounce(WebType::INNER_URL, true); }
void NewPlayerInfoPage::OnClickService() { AIHelpTool::Instance().CheckVipForAIHelp(); }

void NewPlayerInfoPage::OnExitGameClick() { ExitGame(&PlatformSDK::LogoutAndReturn); }
