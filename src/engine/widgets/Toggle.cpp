#include "engine/widgets/Toggle.h"

#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"

static Class<Toggle> entry{"Toggle"};
static Class<ToggleGroup> group{"ToggleGroup"};

Toggle* ToggleGroup::On() const {
  const auto found = std::ranges::find_if(toggles, [](const Toggle* toggle) { return toggle->On(); });
  return found == toggles.end() ? nullptr : *found;
}

void Toggle::SetOn(bool value) { Switch(value, true); }
void Toggle::SetQuiet(bool value) { Switch(value, false); }

void Toggle::Switch(bool value, bool raise) {
  if (*on == value) return;
  on = value;
  ShowState();
  if (value && group && IsActive()) {
    for (const Handle<Toggle> other : std::vector<Handle<Toggle>>(group->toggles.begin(), group->toggles.end())) {
      if (other && other != this) other->Switch(false, raise);
    }
  }
  if (raise) onChange.Fire(value);
}

void Toggle::SetGroup(ToggleGroup* value) {
  if (group) std::erase(group->toggles, this);
  group = value;
  if (!value || !IsActive()) return;
  value->toggles.push_back(this);
  if (on && value->On() != this) SetOn(false);
}

void Toggle::OnEnable() {
  SetGroup(group);
  ShowState();
}
void Toggle::OnDisable() {
  Selectable::OnDisable();
  if (group) std::erase(group->toggles, this);
}

void Toggle::ShowState() {
  if (mark) mark->SetEnabled(on);
}

void Toggle::Press() {
  if (!TakesInput()) return;
  if (on && group && !group->AllowNone()) return;
  SetOn(!on);
}
void Toggle::OnClick(PointerEvent&) { Press(); }
void Toggle::OnSubmit(PointerEvent&) { Press(); }

void Toggle::Blank(Node& node) {
  BlankPanel(node, BlankLook::Choice);
  Text& label = BlankLabel(node, ReadableName(node.Name()), "Text", Alignment::MiddleLeft);
  label.Rect().SetOffsetMin({38, 0});
  for (const auto& [name, panel] : {std::pair{"box", BlankLook::ChoiceBox}, {"mark", BlankLook::Tick}}) {
    Rect& rect = BlankPart(node, name, panel).Rect();
    rect.SetAnchors({0, 0.5f}, {0, 0.5f});
    rect.SetAnchored({16, 0});
  }
}
