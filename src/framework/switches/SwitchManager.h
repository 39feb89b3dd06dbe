#pragma once
#include "base/Callbacks.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/switches/ModuleSwitchType.h"

namespace msg {
struct SCGetSwitchStates;
}
struct TableSwitchCondition;
struct TaskEventArgs_TASK_STATE_CHANGED;

// Which features are open to the player: the server says so, and some wait for a level, a VIP level or a task.
//   auto& switches = SwitchManager::Instance();
//   if (!switches.GetSwitchStates("Union")) return switches.CreateMessagePropTips("Union");
class SwitchManager : public Singleton_Enjin<SwitchManager> {
 public:
  using UpdateCallback = Callback<void(bool open, const std::string& switchName)>;

  void Initialize();  // after each login
  void UnInitialize();
  void DoReset();  // forgets all states; whoever listens does so for the whole login

  bool GetSwitchStates(std::string_view switchName) const;
  bool GetSwitchStatesBySwitchType(ModuleSwitchType type) const;
  bool GetShowSwitchStates(std::string_view switchName) const;  // whether the feature exists at all
  bool IsModuleForceClose(std::string_view switchName) const;   // by the server
  static std::string_view GetSwitchNameByType(ModuleSwitchType type);

  // Tells the player what opens the feature.
  void CreateMessagePropTips(std::string_view switchName) const;
  void SwitchConditionLimitPopTip(ModuleSwitchType type) const;

  // Called when a level, VIP level or task changed the switch.
  void RegistSwitchStateUpdateEvent(const std::string& switchName, UpdateCallback callback);
  void UnregistSwitchStateUpdateEvent(const std::string& switchName, const UpdateCallback& callback);

  void SCGetSwitchStatesFunc(const msg::SCGetSwitchStates& message);

 private:
  struct State {
    bool open = false;
    bool enabled = true;  // else force-closed
    std::string taskName{};
  };
  std::map<std::string, State, std::less<>> states;
  std::map<std::string, Callbacks<bool, const std::string&>, std::less<>> callbacks;

  const State* Find(std::string_view switchName) const;
  void OnLevelUp();
  void OnVipLevelUp();
  void OnTaskFinished(const TaskEventArgs_TASK_STATE_CHANGED& task);
  void Judge(int conditionType, const std::function<std::optional<bool>(const TableSwitchCondition&)>& isOpen);
};
