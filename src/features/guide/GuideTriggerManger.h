#pragma once
#include "base/OrderedMap.h"

struct GuideTriggerKind;

// Watches one condition of the game, and begins a guide when it holds. What there is to watch are the kinds in the
// source file. Many belong to a goal of a task, which the end of the guide fulfils.
struct GuideTrigger {
  const GuideTriggerKind* kind = nullptr;
  int TriggerGuideId = 0;
  std::vector<std::string> parameter{};
  bool isTriggering = false;

  int Number(size_t index) const;  // of the parameter; 0 where it has none
  const std::string& Word(size_t index) const;
  void Tick();
  void MarkTriggerFinish();
};

class GuideTriggerManger {
 public:
  void InitTrigger(const std::vector<int>& unCompleteIds);  // one for each guide that names one
  void RemoveAllTriggers() { triggers = {}; }
  void StartTriggers() { SetTriggering(true); }
  void StopTriggers() { SetTriggering(false); }
  void Tick();
  void MarkTriggerFinish(int guideId);
  static void EnSureTriggerFinish(const std::vector<int>& completeGuideID);  // of guides that are no longer watched

 private:
  void SetTriggering(bool value);

  OrderedMap<std::string, GuideTrigger> triggers;  // by their rows' names: of two guides with one row the later counts
};
