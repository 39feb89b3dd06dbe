#include "framework/switches/SwitchManager.h"

#include "base/Parse.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "features/prison/PrisonManager.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskEvent.h"
#include "framework/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/system.h"
#include "tables/TableSwitchCondition.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"

namespace {
enum SwitchType { LEVEL = 1, TASK, VIP };

struct Broken {
  std::set<std::string_view> switches;  // told once
};

// A switch whose condition is no number stays closed.
std::optional<int> Needed(const TableSwitchCondition& row) {
  const auto number = text::Parse<int>(row.conditionParam);
  if (!number && The<Broken>().switches.insert(row.switchName).second) {
    Log::Warning("switch {} waits for \"{}\", which is no number", row.switchName, row.conditionParam);
  }
  return number;
}
bool Reached(int value, const TableSwitchCondition& row) {
  const auto needed = Needed(row);
  return needed && value >= *needed;
}

void Tip(std::string text) {
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip(std::move(text), TableType::TableTextFullContent);
}
}

void SwitchManager::Initialize() {
  On(CommonEvent::ON_PlayerLevelUp, &SwitchManager::OnLevelUp);
  On(CommonEvent::ON_PLAYER_VIP_LEVEL_UP, &SwitchManager::OnVipLevelUp);
  On(CommonEvent::ON_TASK_STATE_CHANGED, &SwitchManager::OnTaskFinished);
  On(&SwitchManager::SCGetSwitchStatesFunc);
}

void SwitchManager::UnInitialize() {
  Lasting().End();
  DoReset();
  callbacks.clear();
}

void SwitchManager::DoReset() { states.clear(); }

void SwitchManager::SCGetSwitchStatesFunc(const msg::SCGetSwitchStates& message) {
  if (message.states.empty()) {
    for (const auto* row : tableSwitchConditionDao.CacheList()) {
      State& state = states[std::string(row->switchName)];
      state.open = false;
      state.enabled = true;
    }
  }
  for (const auto& sent : message.states) {
    State& state = states[sent->name];
    state.enabled = sent->forceSwitch == 1;
    state.open = state.enabled && sent->state == 1;
    if (!sent->taskName.empty()) state.taskName = sent->taskName;
  }
  EventManager::TriggerEvent(CommonEvent::On_SwitchStateChanged);
}

const SwitchManager::State* SwitchManager::Find(std::string_view switchName) const {
  const auto found = states.find(switchName);
  return found == states.end() ? nullptr : &found->second;
}

bool SwitchManager::GetShowSwitchStates(std::string_view switchName) const {
  if (switchName.empty()) {
    Log::Warning("The input switch name is null!!! Or the type doesn't have the corresponding name!");
    return false;
  }
  const auto* row = tableSwitchConditionDao.GetById(switchName);
  return row && row->isShow == 1;
}

bool SwitchManager::GetSwitchStates(std::string_view switchName) const {
  if (!GetShowSwitchStates(switchName)) return false;
  const State* state = Find(switchName);
  if (!state || !state->enabled) return false;
  const auto& row = *tableSwitchConditionDao.GetById(switchName);
  switch (row.conditionType) {
    case LEVEL: return Reached(Me().level, row);
    case VIP: return Reached(Me().vip, row);
    default: return state->open;
  }
}

std::string_view SwitchManager::GetSwitchNameByType(ModuleSwitchType type) {
  const auto name = text::NameOf(type);
  return name.substr(name.find('_') + 1);
}

bool SwitchManager::GetSwitchStatesBySwitchType(ModuleSwitchType type) const {
  return type == ModuleSwitchType::Switch_DefaultAlways || GetSwitchStates(GetSwitchNameByType(type));
}

bool SwitchManager::IsModuleForceClose(std::string_view switchName) const {
  const State* state = Find(switchName);
  return state && !state->enabled;
}

void SwitchManager::OnLevelUp() {
  Judge(LEVEL, [](const auto& row) { return std::optional(Reached(Me().level, row)); });
}
void SwitchManager::OnVipLevelUp() {
  Judge(VIP, [](const auto& row) { return std::optional(Reached(Me().vip, row)); });
}
void SwitchManager::OnTaskFinished(const TaskEventArgs_TASK_STATE_CHANGED& changed) {
  const auto* task = TaskData::Instance().GetTask(changed.taskId);
  if (!task || task->taskState != TaskState::TASK_FINISHED) return;
  Judge(TASK, [=](const auto& row) { return Needed(row) == task->taskId ? std::optional(true) : std::nullopt; });
}

void SwitchManager::Judge(int conditionType,
                          const std::function<std::optional<bool>(const TableSwitchCondition&)>& isOpen) {
  if (states.empty()) return;  // a login tells the levels before the switches
  for (const auto* row : tableSwitchConditionDao.CacheList()) {
    const std::string name(row->switchName);
    const auto state = states.find(name);
    if (state == states.end()) {
      Log::Warning(" No Switch Named {} !!!", name);
      continue;
    }
    const auto open = row->conditionType == conditionType ? isOpen(*row) : std::nullopt;
    if (!open || *open == state->second.open) continue;
    state->second.open = *open;
    const bool usable = *open && state->second.enabled;
    EventManager::TriggerEvent(CommonEvent::On_SwitchStateChanged);
    if (const auto waiting = callbacks.find(name); waiting != callbacks.end()) waiting->second(usable, name);
  }
}

void SwitchManager::CreateMessagePropTips(std::string_view switchName) const {
  const State* state = Find(switchName);
  const auto* row = state ? tableSwitchConditionDao.GetById(switchName) : nullptr;
  if (!row) return;
  switch (row->conditionType) {
    case LEVEL: return Tip(T("openLevel", row->conditionParam));
    case VIP: return Tip(T("openVIPLevel", row->conditionParam));
    case TASK:
      if (!state->taskName.empty()) Tip(state->taskName);
      return;
    default: return;
  }
}

void SwitchManager::SwitchConditionLimitPopTip(ModuleSwitchType type) const {
  const auto name = GetSwitchNameByType(type);
  if (!Find(name) || !tableSwitchConditionDao.GetById(name)) return;
  if (PrisonManager::Instance().State() == PrisonState::InPrison) Tip(T("MaybeInPrison_Ban"));
  CreateMessagePropTips(name);
}

void SwitchManager::RegistSwitchStateUpdateEvent(const std::string& switchName, UpdateCallback callback) {
  if (switchName.empty()) return Log::Warning("Switch Register CallBack Error: No Switch Named  !!!");
  callbacks[switchName].Add(std::move(callback));
}

void SwitchManager::UnregistSwitchStateUpdateEvent(const std::string& switchName, const UpdateCallback& callback) {
  const auto found = callbacks.find(switchName);
  if (found == callbacks.end()) {
    return Log::Warning("Switch Remove CallBack Error: No Switch Named {} !!!", switchName);
  }
  found->second.Remove(callback);
}
