#include "features/bag/JumpToResource.h"

#include "base/Find.h"
#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "data/common/Walks.h"
#include "data/settings/GameUserData.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/common.h"
#include "queries/TableCoinInfoBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

namespace {
using enum ModuleSwitchType;
enum class Takes { Nothing, Number, Text };

struct Road {
  std::string_view keyword;
  const char* page;
  Takes argument = Takes::Nothing;
  ModuleSwitchType opensWith = Switch_DefaultAlways;
};
constexpr Road roads[] = {
    {"itemcombine", "UIItemCombine", Takes::Number},
    {"gethero", "RecruitPage", Takes::Nothing, Switch_Recruit},
    {"actiraid", "NewActivityCopyPage", Takes::Number, Switch_ActivityRaid},
    {"makemedi", "UIMakeMedicine", Takes::Nothing, Switch_MakeMedicine},
    {"makecook", "UIMakeFood"},
    {"copy", "CopyPage", Takes::Number, Switch_Raid},
    {"makeboat", "UIMakeBoat"},
    {"makegem", "UIMakeGem"},
    {"mallshop", "ShoppingPage", Takes::Text, Switch_Mall},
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

void Follow(const Road& road, std::string_view argument, std::string_view command) {
  const auto number = text::Parse<int>(argument);
  if (road.argument == Takes::Number && !number) return Log::Error("\"{}\" lacks a number", command);
  if (!IsOpen(road.opensWith)) return;
  Log::Info("获得途径 {}", command);
  switch (road.argument) {
    case Takes::Nothing:
      return OpenPage(road.page);
    case Takes::Number:
      return OpenPage(road.page, *number);
    case Takes::Text:
      return OpenPage(road.page, std::string(argument.empty() ? "null" : argument));
  }
}
}

void CommonMethod::JumpToResource(std::string_view command) {
  const auto parts = text::Split(command, "|");
  const std::string_view argument = parts.size() > 1 ? parts[1] : "";
  if (parts[0] == "npcshop") {
    if (const auto npc = text::Parse<int>(argument)) AutoGoToNpcAndClick(*npc);
  } else if (parts[0] == "collect") {
    NOT_BUILT("the scenes where a resource is gathered");
  } else if (const auto* road = Find(roads, &Road::keyword, parts[0])) {
    Follow(*road, argument, command);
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
