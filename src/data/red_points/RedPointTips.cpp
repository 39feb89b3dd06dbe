#include "data/red_points/RedPointTips.h"

#include "base/EnumText.h"
#include "base/Find.h"
#include "base/Log.h"
#include "framework/Events.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "framework/tools/DataMessageTool.h"
#include "network/Talk.h"
#include "protocol/system.h"
#include "tables/CellFaults.h"
#include "tables/TableRedPointRelation.h"

void RedPointTips::Init() {
  UnInit();
  ResetRedDict();
  On(&RedPointTips::SCRedPoingList);
  On(&RedPointTips::SCRemoveRedPoint);
  On(CommonEvent::On_SwitchStateChanged, &RedPointTips::SendRedPiontMsg);
}

void RedPointTips::UnInit() {
  Lasting().End();
  redPoints.clear();
  pushToServerList.clear();
  redParams.clear();
}

void RedPointTips::ResetRedDict() {
  for (const auto* row : tableRedPointRelationDao) {
    if (row->redName.empty()) continue;
    if (const auto type = TypeOf(row->redName)) {
      redPoints[*type] = 0;
    } else {
      Log::Error("红点类型数据有误,需要更新协议：{}", row->redName);
    }
  }
}

void RedPointTips::SetStateByType(int type, bool state) {
  if (redPoints.empty()) return;  // nobody is logged in
  const auto point = redPoints.find(type);
  if (point == redPoints.end()) return Log::Error("Error:未包含这个类型的定义！{}", NameOf(type));
  const int count = state ? 1 : 0;
  if (std::exchange(point->second, count) == count) return;

  const auto kept = pushToServerList.find(type);
  if (!state && kept != pushToServerList.end() && kept->second != 0) {
    currRemoveType = type;
    Ask(msg::CSRemoveRedPoint{.removeType = type});
  }
  SendRedPiontMsg();
}

void RedPointTips::SCRemoveRedPoint(const msg::SCRemoveRedPoint& reply) {
  if (reply.result != 0) return;
  Log::Error("红点删错了~: {}", currRemoveType);
  redPoints[currRemoveType] = 1;
  SendRedPiontMsg();
}

void RedPointTips::SCRedPoingList(const msg::SCRedPoingList& list) {
  InitList(list.redPointList);
  SendRedPiontMsg();
}

void RedPointTips::InitList(const Infos& points) {
  for (const auto& point : points) {
    redPoints[point->type] = point->num;
    pushToServerList[point->type] = point->pushToServer;
    redParams[point->type] = point->params;
  }
}

void RedPointTips::SendRedPiontMsg() const { DataMessageTool::AddMessage(Changed); }

bool RedPointTips::GetStateByType(std::string_view typeName) const {
  if (redPoints.empty()) return false;
  const auto type = TypeOf(typeName);
  const auto point = type ? redPoints.find(*type) : redPoints.end();
  if (point == redPoints.end()) {
    BlameCell(typeName, "is no type of red point");
    return false;
  }
  if (point->second == 0) return false;
  const auto* row = GetRedPointDataByName(typeName);
  return !row || row->relatedSwitch.empty() || SwitchManager::Instance().GetSwitchStates(row->relatedSwitch);
}

bool RedPointTips::GetLowerRedState(int redId) const {
  std::vector<int> visited;
  return IsAnyLitBelow(redId, visited);
}

bool RedPointTips::IsAnyLitBelow(int redId, std::vector<int>& visited) const {
  if (std::ranges::find(visited, redId) != visited.end()) return false;  // a table may make a node its own ancestor
  visited.push_back(redId);
  return std::ranges::any_of(tableRedPointRelationDao.GetByOneIndex(redId), [&](const auto* child) {
    return child->redName.empty() ? IsAnyLitBelow(child->redId, visited) : GetStateByType(child->redName);
  });
}

const TableRedPointRelation* RedPointTips::GetRedPointDataByName(std::string_view name) {
  return Find(tableRedPointRelationDao, &TableRedPointRelation::redName, name);
}

bool RedPointTips::IsMsgContainsKey(std::string_view typeName) const {
  const auto type = TypeOf(typeName);
  return type && redPoints.contains(*type);
}

bool RedPointTips::IsMsgContainsValue(int type) const {
  const auto point = redPoints.find(type);
  return point != redPoints.end() && point->second > 0;
}

const std::vector<std::string>* RedPointTips::GetRedParams(int type) const {
  const auto found = redParams.find(type);
  return found == redParams.end() ? nullptr : &found->second;
}

std::string RedPointTips::NameOf(int type) {
  const auto name = text::NameOf(static_cast<msg::RedPointType>(type));
  return name.empty() ? std::to_string(type) : std::string(name);
}

// Each change makes every dot ask for all names below it.
std::optional<int> RedPointTips::TypeOf(std::string_view typeName) {
  static const auto types = [] {
    std::unordered_map<std::string_view, int> byName;
    for (const auto& [name, value] : EnumNames<msg::RedPointType>()) byName[name] = static_cast<int>(value);
    return byName;
  }();
  const auto found = types.find(typeName);
  return found == types.end() ? std::nullopt : std::optional(found->second);
}

std::string_view CommonMethod::GetNameByRedId(int id) {
  const auto* row = tableRedPointRelationDao.GetById(id);
  return row ? row->redName : "";
}

bool CommonMethod::ReadRedPointState(int redPointId) {
  const auto name = GetNameByRedId(redPointId);
  return name.empty() ? GetLowerRedState(redPointId) : RedPoints().GetStateByType(name);
}
