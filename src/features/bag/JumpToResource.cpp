#include "features/bag/JumpToResource.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/settings/GameUserData.h"
#include "features/copies/CopyPageParam.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/common.h"
#include "queries/TableCoinInfoBlo.h"
#include "scene/objects/GamePickManager.h"
#include "tables/TableSceneClient.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/QXPage.h"

namespace {
using enum ModuleSwitchType;
enum class Takes { Nothing, Number, Chapter, Text };

struct Road {
  std::string_view keyword;
  const char* page;
  std::string_view note;  // for the log, before the argument
  Takes argument = Takes::Nothing;
  ModuleSwitchType opensWith = Switch_DefaultAlways;
};
constexpr Road roads[] = {
    {"itemcombine", "UIItemCombine", "获得途径 物品合成itemId=", Takes::Number},
    {"gethero", "RecruitPage", "获得途径 抽卡", Takes::Nothing, Switch_Recruit},
    {"actiraid", "NewActivityCopyPage", "获得途径 活动副本 actiraid=", Takes::Number, Switch_ActivityRaid},
    {"makemedi", "UIMakeMedicine", "获得途径 制药屋", Takes::Nothing, Switch_MakeMedicine},
    {"makecook", "UIMakeFood", "获得途径 料理屋"},
    {"copy", "CopyPage", "获得途径 回刷副本 copyid=", Takes::Chapter, Switch_Raid},
    {"makeboat", "UIMakeBoat", "获得途径 造船"},
    {"makegem", "UIMakeGem", "获得途径 宝石屋"},
    {"mallshop", "ShoppingPage", "获得途径 商城 queryGoodIndex=", Takes::Text, Switch_Mall},
};

bool IsOpen(ModuleSwitchType type) {
  if (type == Switch_DefaultAlways || SwitchManager::Instance().GetSwitchStatesBySwitchType(type)) return true;
  if (type == Switch_MakeMedicine) {
    SwitchManager::Instance().SwitchConditionLimitPopTip(type);
  } else {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("notopenyield");
  }
  return false;
}

std::optional<int> RequiredNumber(std::string_view keyword, std::string_view argument) {
  const auto number = text::Parse<int>(argument);
  if (!number) Log::Error("the way \"{}\" needs a number, not \"{}\"", keyword, argument);
  return number;
}

void Follow(const Road& road, std::string_view argument) {
  if (!IsOpen(road.opensWith)) return;
  if (road.opensWith == Switch_ActivityRaid && CommonMethod::SceneTypeExistSafe_Unsafe()) {
    return Tip(T("FieldFreedAreaTips"));
  }
  Log::Info("{}{}", road.note, road.argument == Takes::Nothing ? "" : argument);
  if (road.argument == Takes::Nothing) return OpenPage(road.page);
  if (road.argument == Takes::Text) return OpenPage(road.page, std::string(argument.empty() ? "null" : argument));
  const auto number = RequiredNumber(road.keyword, argument);
  if (!number) return;
  if (road.argument == Takes::Number) return OpenPage(road.page, *number);
  OpenPage(road.page, CopyPageParam{.isParamOpenPanel = true, .chapterShowIndex = *number});
}

void TellWhereToGather(int resourceType) {
  const auto sceneIds = GamePickManager::FindResSceneIdByResType(resourceType);
  if (sceneIds.empty()) return Tip(T("jumpPickError"));
  std::string names = " ";
  for (const int id : sceneIds) names += FieldOr(tableSceneClientDao.GetById(id), &TableSceneClient::sceneText, "");
  Tip(T("jumpPickPrefix", names));
}
}

void CommonMethod::JumpToResource(std::string_view command) {
  const auto parts = text::Split(command, "|");
  const std::string_view keyword = parts[0], argument = parts.size() > 1 ? parts[1] : "";
  if (const auto* road = Find(roads, &Road::keyword, keyword)) {
    Follow(*road, argument);
  } else if (keyword == "collect") {
    if (const auto type = RequiredNumber(keyword, argument)) TellWhereToGather(*type);
  } else if (keyword == "npcshop" && parts.size() > 1) {
    if (const auto npc = RequiredNumber(keyword, argument)) AutoGoToNpcAndClick(*npc, AutoPathRule::DefaultRule);
  }
}

void CommonMethod::InternalOpenItemGetWay(const GetWayParam& param) {
  constexpr int experience = 121970;
  const bool isExperience = param.type == GetWayParam::ITEM && param.id == experience;
  OpenPage(isExperience ? "ExpGetWayPage" : "ItemGetWayPage", param);
}
void CommonMethod::OpenItemGetWay(const GetWayParam& param) {
  if (Account().isClassicServer) InternalOpenItemGetWay(param);
}
void CommonMethod::CommonOpenItemGetWay(const msg::ItemBase& item) {
  const bool isCoin = TableCoinInfoBlo::IsCoinType(item.type);
  InternalOpenItemGetWay(isCoin ? GetWayParam{GetWayParam::COIN, item.type} : GetWayParam{GetWayParam::ITEM, item.id});
}
