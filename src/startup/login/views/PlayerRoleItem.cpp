#include "startup/login/views/PlayerRoleItem.h"

#include "base/Find.h"
#include "data/settings/GameConfigData.h"
#include "framework/time/ServerTimerTool.h"
#include "network/NetworkDriver.h"
#include "protocol/system.h"
#include "startup/GameMain.h"
#include "tables/TableTextBlo.h"
#include "ui/kit/Dress.h"
#include "ui/MessageBoxManager.h"

static Class<PlayerRoleItem> playerRoleItemEntry{"PlayerRoleItem"};

using enum msg::RoleDeleteState;

void PlayerRoleItem::RefreshItem(GameUserData::Role role) {
  roleData = std::move(role);
  std::tie(cacheRegionName, servData) = GetRegionNameByPid(roleData->gid);
  ShowItem(cacheRegionName);
}

std::pair<std::string, msg::Ref<msg::Server>> PlayerRoleItem::GetRegionNameByPid(int64_t gid) {
  for (const auto& region : Account().AllServerRegions()) {
    for (const auto& group : region->list) {
      if (const auto server = Find(group->list, &msg::Server::gid, gid)) return {region->name, server};
    }
  }
  return {fmt::to_string(gid), nullptr};
}

void PlayerRoleItem::ShowItem(const std::string& regionName) {
  StopAll();
  // Without a server the cell is empty: what it showed of another role must not be taken for this one.
  for (Node* part : node.Children()) part->SetActive(bool(servData));
  if (!servData) return;
  RefershServerState(*servData);
  serverText = fmt::format("{1} - <color=#AC4218FF>S{0}</color>", servData->did, regionName);
  playerName = roleData->name;
  lvText = fmt::format("Lv. {}", roleData->lv);
  fightPower = roleData->fp < 1 ? "LC" : fmt::format("LC {}", roleData->fp);
  deleteBtn->node.SetActive(roleData->rs == Normal);
  RollbackBtn->node.SetActive(roleData->rs == Deleting);
  deleteImage->node.SetActive(roleData->rs == Deleted);
  deleteingTip->node.SetActive(roleData->rs != Normal);
  deleteingTip = "";
  if (roleData->rs != Deleting) return;
  SetContext(GetLeftSpanTime(roleData->st));
  if (IsActive()) Run(CheckTime());
}

void PlayerRoleItem::RefershServerState(const msg::Server& server) {
  static constexpr std::array icons{"UI_xuanfu_icon_zuixin", "UI_xuanfu_icon_zuixin", "UI_xuanfu_icon_weihu",
                                    "UI_xuanfu_icon_huobao", "UI_xuanfu_icon_ju",     "UI_xuanfu_icon_huobao"};
  if (server.state >= 0 && server.state < std::ssize(icons)) servserState = icons[server.state];
}

Routine PlayerRoleItem::CheckTime() {
  while (true) {
    co_await Seconds(1);
    const int64_t left = GetLeftSpanTime(roleData->st);
    if (left < 0) co_return;
    SetContext(left);
  }
}

int64_t PlayerRoleItem::GetLeftSpanTime(int64_t targetTime) {
  return targetTime - ServerTimerTool::CurrentUTCJavaTime();
}

void PlayerRoleItem::SetContext(int64_t leftTime) {
  deleteingTip = fmt::format(
      "<color=#AC4218FF><size=20>Deleting\n</size></color> <color=#79542CFF><size=16>Remaining {}</size></color>",
      JavaTimeSpanToString_D_H_MEx(leftTime, true));
}

std::string PlayerRoleItem::JavaTimeSpanToString_D_H_MEx(int64_t span, bool allowNegativeTime) {
  if (span < 0 && !allowNegativeTime) return "00:00:00";
  constexpr int64_t hour = 3600, day = 24 * hour;
  const int64_t seconds = span / 1000;
  return text::Format("{0} days {1:00} hours {2:00} minutes", std::max<int64_t>(seconds / day, 0), seconds % day / hour,
                      seconds % hour / 60);
}

void PlayerRoleItem::OnClickBtn() {
  if (!servData) return;
  if (roleData->rs == Normal) EventDelete();
  if (roleData->rs == Deleting || roleData->rs == Deleted) EventRecover();
}

void PlayerRoleItem::EventDelete() {
  const std::string level = text::Format(dress::Caption("等级:{0}"), roleData->lv);
  SendAfterQuestion(fmt::format("{}\n<color=#AC4218FF>{}</color>",
                                text::Format(dress::Caption("请确定是否删除角色:{0}"), roleData->name), level),
                    1);
}

void PlayerRoleItem::EventRecover() {
  SendAfterQuestion(text::Format(dress::Caption("请确定是否恢复角色:{0}"), roleData->name), 0);
}

// The request is made before the question, so that it is about the role that the question names.
void PlayerRoleItem::SendAfterQuestion(const std::string& question, int deleteOrRollBack) {
  const msg::CSRoleDeletePot request{.deleteOrRollBack = deleteOrRollBack,
                                     .pid = roleData->pid,
                                     .platformUid = Account().login.userName,
                                     .authCode = GameConfigData::authCode};
  const HttpHandler answered(this, &PlayerRoleItem::OnReciveSCRoleDeletePot);
  const auto send = [=](int button) {
    if (button == 1) NetworkDriver::Instance().SendHttpInBackground(request, answered);
  };
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"), .content = question, .callback = send, .boxType = BoxType::TwoButtom});
}

void PlayerRoleItem::OnReciveSCRoleDeletePot(const NetPacket& packet, bool success) {
  if (!success && packet.message) {
    if (const auto* error = packet.message.As<msg::ErrorMessage>()) {
      NetworkDriver::Instance().Ui().ShowNetErrorMessage(error->msg);
    }
    return;
  }
  // The list is closed, and the player may have chosen the role since: everything is fetched anew.
  if (!IsActive()) return GameMain::BackToLogin();
  const auto* reply = packet.message.As<msg::SCRoleDeletePot>();
  if (!reply || !reply->changedRole) return;
  Account().UpdateMyServer(*reply->changedRole);
  if (reply->changedRole->pid != roleData->pid) return;
  roleData = reply->changedRole;
  ShowItem(cacheRegionName);
}

template ClassInfo& ClassInfo::Of<PlayerRoleItem>();
