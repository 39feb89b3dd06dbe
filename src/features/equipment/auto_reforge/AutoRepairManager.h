#pragma once
#include "framework/core/Singleton_Plano.h"
#include "protocol/Message.h"

// While a run reforges a piece by itself, the forge does not show what comes out. It says which replies it would have
// heard, and gets the last of each when the run has ended.
class AutoRepairManager : public Singleton_Plano<AutoRepairManager> {
 public:
  using Handler = Callback<void(const Message&)>;

  bool isAuto = false;

  void RegistCallBack(const Handler& callback, int msgId);
  void Trigger(const Message& message) const;
  void ClearAllCallBack() { autoRepairCallBacks.clear(); }

 private:
  std::map<int, std::vector<Handler>> autoRepairCallBacks;
};
