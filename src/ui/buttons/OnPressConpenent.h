#pragma once
#include "engine/widgets/Event.h"

// Tells once of a finger that stays on it.
class OnPressConpenent : public Component {
 public:
  Event<> onLongPress{this, "onLongPress"};
  Event<>& MainEvent() { return onLongPress; }
  Setting<float> interval{this, "interval", 0.4f};

  void OnDown(PointerEvent& event) override;
  void OnUp(PointerEvent& event) override { LetGo(event, "OnPointerUp"); }
  void OnExit(PointerEvent& event) override { LetGo(event, "OnPointerExit"); }
  void OnFrame() override;
  void OnDisable() override { fingerId.reset(); }

 private:
  void LetGo(const PointerEvent& event, const char* how);

  std::optional<int> fingerId;
  double pressedAt = 0;
};
extern template ClassInfo& ClassInfo::Of<OnPressConpenent>();
