#include "features/guide/SkipNewUserMgr.h"

#include "features/guide/SkipNewUserData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/system.h"
#include "scene/SceneManager.h"
#include "startup/Events.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<SkipNewUserMgr> skipNewUserMgrEntry;

void SkipNewUserMgr::Listen() {
  On(&SkipNewUserMgr::OnOffer);
  On(&SkipNewUserMgr::OnChosen);
  On(CommonEvent::ON_RESOURCE_DOWNLOAD_END, &SkipNewUserMgr::OnResourceDownloadEnd);
}

void SkipNewUserMgr::SendSkipNewUser() { Tell(msg::CSHaveSkipNewUser{}); }

void SkipNewUserMgr::OnResourceDownloadEnd() {
  if (PageManager::Instance().IsOpen("TownPage")) SendSkipNewUser();
}

void SkipNewUserMgr::OnOffer(const msg::SCHaveSkipNewUser& offer) {
  if (offer.isHave != 1) return;
  if (PageManager::Instance().IsOpen("ResDownloadPage")) ClosePage("ResDownloadPage");
  OpenPage("SkipNewUser/SkipNewUserChossePage");
}

void SkipNewUserMgr::SendCSSkipNewUser(bool isNewUser) {
  IsNewUser = isNewUser;
  Ask(msg::CSSkipNewUser{.isNewUser = isNewUser ? 1 : 2});
}

void SkipNewUserMgr::OnChosen(const msg::SCSkipNewUser&) {
  if (IsNewUser) return OpenGetRewardPage();
  Change2OldUser();
}

// The server has already taken the player past the beginning; the client follows.
void SkipNewUserMgr::Change2OldUser() {
  constexpr int townAfterBeginning = 2;
  Tell(msg::CSGetSwitchStates{});
  SceneManager::TransferScene(TransferType::Transfer_Scene, townAfterBeginning, 1, true);
  OpenPage("SkipNewUser/SkipNewUserMessagePage");
}

ItemList SkipNewUserMgr::GetReward() const { return SkipNewUserData::GetReward(IsNewUser); }
void SkipNewUserMgr::OpenGetRewardPage() { OpenPage("SkipNewUser/SkipNewUserRewardGetPage"); }
