#include "features/player/identity/TeamNamePage.h"

#include "data/player/PlayerData.h"
#include "features/guide/QxGuideFlagManager.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/log/AppEventTracker.h"
#include "platform/PlatformSDK.h"
#include "protocol/login.h"
#include "protocol/system.h"
#include "ui/Events.h"

static PageClass<TeamNamePage> teamNamePageEntry{"TeamNamePage", PopUp};

void TeamNamePage::DoOpen() {
  QXPage::DoOpen();
  EventManager::TriggerEvent(CommonEvent::On_Hide_AllPlayingUIEffect);
  changeNameControl->RegisiterCallBack({this, &TeamNamePage::OnClickOK}, false);
  On(&TeamNamePage::OnRenameCallBack);
  On(&TeamNamePage::OnGetRandomName);
}

void TeamNamePage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  EventManager::TriggerEvent(CommonEvent::On_Show_AllPlayingUIEffect);
}

void TeamNamePage::OnClickRandomName() { Ask(msg::CSGetRandomName{}); }
void TeamNamePage::OnGetRandomName(const msg::SCGetRandomName& reply) { changeNameControl->m_inputField = reply.name; }
void TeamNamePage::OnClickOK(const std::string& name) { Log::Info("新手引导重命名OK Name{}", name); }

void TeamNamePage::OnRenameCallBack(const msg::SCPlayerRename& reply) {
  Log::Info("服务器返回命名成功");
  Me().playerName = reply.name;
  RenameOwnCharacter(reply.name);
  if (!Me().submitedFlag) ReportCreation(reply.name);
  QxGuideFlagManager::Instance().SetFlagValue("FirstChangeName", true, false);
  Close();
}

void TeamNamePage::ReportCreation(const std::string& name) {
  constexpr int roleCreated = 101;
  PlayerSDKNeedData::Instance().role.playerName = name;
  PlatformSDK::SDKSubmitData(SubmitDataType::ACTION_CREATE_ROLE);
  AppEventTracker::LogCreateCharacter(name);
  Tell(msg::CSUploadSubmitFlag{.type = roleCreated});
}
