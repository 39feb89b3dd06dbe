#pragma once
#include "engine/widgets/Selectable.h"

class Toggle;

// At most one of its toggles is on. A click cannot switch off the last one unless `allowNone`.
class ToggleGroup : public Component {
 public:
  bool AllowNone() const { return allowNone; }
  Toggle* On() const;
  const std::vector<Toggle*>& Toggles() const { return toggles; }

 private:
  friend class Toggle;
  Setting<bool> allowNone{this, "allowNone"};
  std::vector<Toggle*> toggles;  // the active ones
};
extern template ClassInfo& ClassInfo::Of<ToggleGroup>();

class Toggle : public Selectable {
 public:
  Event<bool> onChange{this, "onChange"};  // only when it changes, also when code does it
  Event<bool>& MainEvent() { return onChange; }

  bool On() const { return on; }
  void SetOn(bool value);
  void SetQuiet(bool value);  // raises nothing
  void SetMain(bool value) { SetOn(value); }
  ToggleGroup* Group() const { return group; }
  void SetGroup(ToggleGroup* value);

  void OnClick(PointerEvent& event) override;
  void OnSubmit(PointerEvent& event) override;
  void OnEnable() override;
  void OnDisable() override;
  static void Blank(Node& node);

 private:
  void Switch(bool value, bool raise);
  void ShowState();
  void Press();

  Setting<bool> on{this, "on"};
  Maybe<ToggleGroup> group{this, "group"};
  Maybe<Graphic> mark{this, "mark"};  // shown while it is on
};
extern template ClassInfo& ClassInfo::Of<Toggle>();
