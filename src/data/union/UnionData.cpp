#include "data/union/UnionData.h"

#include "base/Find.h"
#include "base/Log.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "framework/config/GameConfig.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/union_buildings.h"
#include "tables/TableTextBlo.h"

static const LoginDataEntry<UnionData> unionDataEntry;

// Whoever has just joined sees them in the town at once.
static void AskForErrands() { Tell(msg::CSHaveUnionTask{}); }

static bool IsMine(const msg::Ref<msg::UnionPlayerInfo>& info) { return info && info->playerId == Me().playerId; }

void UnionData::Listen() {
  On([this](const msg::SCOperateUnionApplyToPlayer& accepted) {
    UpdateMyUnionInfo(accepted.playerUnionInfo);
    UpdateUnion(accepted.unionBaseInfo);
    if (unionId > 0) AskForErrands();
  });
  On([this](const msg::SCRefreshUnionBaseInfo& push) {
    UpdateUnion(push.info);
    EventManager::TriggerEvent(CommonEvent::On_Union_BaseInfo_Update);
  });
  On([this](const msg::SCHireOrFireVicePresident& push) {
    if (IsMine(push.playerUnionInfo)) UpdateMyUnionInfo(push.playerUnionInfo);
  });
  On([this](const msg::SCCreateUnion& founded) {
    InitUnion(founded.playerUnion, founded.unionBaseInfo);
    AskForErrands();
  });
  On([this](const msg::SCEnterMeetingHall& hall) { UpdateUnion(hall.info); });
  On([this](const msg::SCModifyUnionApplyOpen& reply) { isCloseApply = reply.result; });
  On([this](const msg::SCLeaveUnion& reply) {
    UpdateMyUnionInfo(reply.playerUnionInfo ? reply.playerUnionInfo : msg::UnionPlayerInfo{});
    ResetUnionTaskState();
  });
  On([this](const msg::SCGetUnionBlagList& list) {
    UpdateDemandGiveTimes(list.blagGiveTimes);
    UpdateDemandTimes(list.blagTimes);
  });
  ListenToBuildings();
  On([](const msg::SCUpgradeControlCenterSkill& reply) {
    EventManager::TriggerEvent(CommonEvent::UNION_UPGRADE_SKILL, reply.skill);
  });
  On(&UnionData::RecriveUnionChangeStronger);
  On(&UnionData::ReceiveSCHaveUnionTask);
  On(&UnionData::ReceiveSCKickOutUnion);

  // Expected, and of no consequence here.
  On([](const msg::SCApplyUnionFromPlayer&) {});
  On([](const msg::SCUnionInvite&) {});
  On([](const msg::SCUnionInviteConfirm&) {});
}

void UnionData::ListenToBuildings() {
  On([this](const msg::SCUpgradeBuildingLev& reply) {
    if (reply.info) UpdateBuildingInfo(reply.info->type, reply.info);
    UpdateUnionRes(reply.unionCurrency);
    UpdateUnion(reply.unionBaseInfo);
  });
  On([this](const msg::SCUnionStoreroomDonate& reply) {
    UpdateUnionRes(reply.unionCurrency);
    unionExp = reply.unionExp;
    contribution = reply.myContribution;
  });
  On([this](const msg::SCUnionCurrencyToPlayers& told) { UpdateUnionRes(told.unionCurrency); });
  On([this](const msg::SCEnterUnionTrainRoom& room) { UpdateTrainSkill(room.skills); });
  On([this](const msg::SCUpgradeUnionTrainRoomSkill& reply) { RefreshSkill(reply.skills); });
}

void UnionData::RecriveUnionChangeStronger(const msg::SCTRStrongerChangeToAllUnionInSence& push) {
  UpdateStrongerInfo(push.strongerName, push.strongerModel, push.strongerPlayerId, push.strongerFashionId);
  EventManager::TriggerEvent(CommonEvent::UNION_CHANGE_STRONGER, push.strongerName, push.strongerModel,
                             push.strongerPlayerId, push.strongerFashionId);
  EventManager::TriggerEvent(CommonEvent::CHANGE_UNION_MODEL, push.strongerPlayerId == Me().playerId);
}

void UnionData::ReceiveSCHaveUnionTask(const msg::SCHaveUnionTask& push) {
  haveUnionTask = push.curStage == 1;
  leftTaskAll = push.taskMaxNum;
  leftTaskHaveDo = push.hasGetUnionTaskTimes;
  EventManager::TriggerEvent(CommonEvent::On_RefreshTownLeftBarTaskTab);
}

void UnionData::ReceiveSCKickOutUnion(const msg::SCKickOutUnionToPlayer& push) {
  if (IsMine(push.playerUnionInfo)) UpdateMyUnionInfo(push.playerUnionInfo);
  ResetUnionTaskState();
}

void UnionData::InitUnion(const msg::Ref<msg::UnionPlayerInfo>& myInfo, const msg::Ref<msg::UnionBaseInfo>& unionInfo) {
  ClearUnionInfo();
  UpdateMyUnionInfo(myInfo);
  UpdateUnion(unionInfo);
}

void UnionData::ClearUnionInfo() {
  haveUnionTask = false;
  unionId = contribution = unionLev = unionExp = curMember = maxMember = 0;
  unionName.clear();
}

void UnionData::UpdateMyUnionInfo(const msg::Ref<msg::UnionPlayerInfo>& info) {
  if (!info) return;
  unionId = info->unionId;
  unionName = info->unionName;
  identity = msg::UnionPlayerType(info->roleId);
  contribution = info->unionContribution;

  auto& told = PlayerSDKNeedData::Instance().role;
  told.unionId = GameConfig::Instance().ChannelId().starts_with("AND0117") ? 0 : unionId;
  told.unionName = unionName;
  told.unionMember = identity;
  EventManager::TriggerEvent(CommonEvent::ON_UNION_STATE_CHANGE, unionId > 0);
}

void UnionData::UpdateUnion(const msg::Ref<msg::UnionBaseInfo>& info) {
  if (!info) return;
  unionId = info->unionId;
  unionName = info->unionName;
  unionLev = info->unionLev;
  unionExp = info->unionExp;
  curMember = info->curMember;
  maxMember = info->maxMember;
  unionNotice = info->unionNotice;
  unionDeclaration = info->unionDeclaration;
  isCloseApply = info->isCloseApply;
  lackUnionFundDay = info->lackUnionFundDay;
  UpdateBuildingInfo(info->buildings);
  UpdateUnionRes(info->unionCurrency);
  UpdateStrongerInfo(info->strongerName, info->strongerModel, info->strongerPlayerId, info->strongerFashionId);
}

void UnionData::UpdateStrongerInfo(std::string name, int model, int64_t, int fashionId) {
  strongerName = std::move(name);
  strongerModel = model;
  strongerFashionId = fashionId;
}

void UnionData::UpdateBuildingInfo(msg::UnionBuilding build, msg::Ref<msg::UnionBuildingInfo> info) {
  if (!info) return;
  buildingDict.Set(build, std::move(info));
  EventManager::TriggerEvent(CommonEvent::UNION_BUILDING_LEVELUP);
}

void UnionData::UpdateBuildingInfo(const std::vector<msg::Ref<msg::UnionBuildingInfo>>& buildings) {
  for (const auto& building : buildings) UpdateBuildingInfo(building->type, building);
}

msg::Ref<msg::UnionBuildingInfo> UnionData::GetBuildingInfo(msg::UnionBuilding build) const {
  return buildingDict.GetOr(build, nullptr);
}

int UnionData::GetBuildingLev(msg::UnionBuilding build) const {
  if (const auto building = GetBuildingInfo(build)) return building->buildLev;
  Log::Error("build not found:{}", text::Of(build));
  return 0;
}

std::vector<msg::Ref<msg::UnionBuildingInfo>> UnionData::GetAllBuildings() const {
  std::vector<msg::Ref<msg::UnionBuildingInfo>> buildings;
  for (const auto& [type, building] : buildingDict) buildings.push_back(building);
  return buildings;
}

int UnionData::GetBuildingUpgradingCount() const {
  return std::ssize(All(GetAllBuildings(), &msg::UnionBuildingInfo::upgradeState, 1));
}

void UnionData::UpdateUnionRes(const std::vector<msg::Ref<msg::UnionCurrencyInfo>>& list) {
  bool changed = false;  // what is told for the first time has not changed
  for (const auto& resource : list) {
    changed |= unionResDict.GetOr(resource->currencyType, resource->currencyNum) != resource->currencyNum;
    unionResDict.Set(resource->currencyType, resource->currencyNum);
  }
  if (changed) EventManager::TriggerEvent(CommonEvent::UNION_RES_UPDATE);
}

std::string UnionData::GetUnionResName(int type) { return T(fmt::format("UnionCurrencyType_{}", type)); }

std::string_view UnionData::GetCurrencyIconName(int type) {
  using enum msg::UnionCurrencyType;
  struct Icon {
    int type;
    std::string_view name;
  };
  static constexpr Icon icons[] = {{UNION_FUND, "UI_gonghui_icon_jin"},     {UNION_WOOD, "UI_gonghui_icon_mu"},
                                   {UNION_STONES, "UI_gonghui_icon_shi"},   {UNION_CRYSTAL, "UI_gonghui_icon_jing"},
                                   {UNION_SOIL, "UI_gonghui_icon_shamo"},   {UNION_IRON, "UI_gonghui_icon_tie"},
                                   {UNION_MEDAL, "UI_icon_haizhanxunzhang"}};
  return FieldOr(Find(icons, &Icon::type, type), &Icon::name, "");
}

void UnionData::UpdateTrainSkill(const std::vector<msg::Ref<msg::UnionTrainRoomSkill>>& skills) {
  for (const auto& skill : skills) allSkills.Set(skill->skillId, skill);
}

void UnionData::RefreshSkill(const msg::Ref<msg::UnionTrainRoomSkill>& skill) {
  if (skill && allSkills.Has(skill->skillId)) allSkills.Set(skill->skillId, skill);
}
