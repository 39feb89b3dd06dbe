#include "engine/widgets/Toggle.h"

#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Touched.h"

static Class<Toggle> toggleEntry{"Toggle"};
static Class<ToggleGroup> toggleGroup{"ToggleGroup"};

Toggle* ToggleGroup::On() const {
  const auto found = std::ranges::find_if(toggles, [](const Toggle* toggle) { return toggle->On(); });
  return found == toggles.end() ? nullptr : *found;
}

// Hidden ones are not in the group's list, but at most one is on among them all.
static std::vector<Handle<Toggle>> AllOf(const ToggleGroup& group, const Node& member) {
  std::vector<Handle<Toggle>> all(group.Toggles().begin(), group.Toggles().end());
  const Node* top = &group.node;
  while (top->Parent() && !member.IsBelow(*top)) top = top->Parent();
  for (Toggle* toggle : top->GetAllBelow<Toggle>(true)) {
    if (toggle->Group() == &group && !toggle->IsActive()) all.emplace_back(*toggle);
  }
  return all;
}

void Toggle::SetOn(bool value) { Switch(value, true); }
void Toggle::SetQuiet(bool value) { Switch(value, false); }

void Toggle::Switch(bool value, bool raise) {
  if (*on == value) return;
  on = value;
  ShowState();
  if (value && group) {
    for (const Handle<Toggle>& other : AllOf(*group, node)) {
      if (other && other != this) other->Switch(false, raise);
    }
  }
  if (raise && on == value) onChange.Fire(value);  // another's listener may have switched it back, and told so
}

void Toggle::SetGroup(ToggleGroup* value) {
  const bool joins = group != value;
  if (group) std::erase(group->toggles, this);
  group = value;
  if (!value) return;
  const auto isOther = [this](const Handle<Toggle>& other) { return other != this && other->On(); };
  const bool isTaken = on && (joins ? std::ranges::any_of(AllOf(*value, node), isOther) : value->On() != nullptr);
  if (IsActive()) value->toggles.push_back(this);
  if (isTaken) SetOn(false);
}

void Toggle::OnEnable() {
  Selectable::OnEnable();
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
  node.GetOrAdd<Touched>();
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

template ClassInfo& ClassInfo::Of<Toggle>();
template ClassInfo& ClassInfo::Of<ToggleGroup>();
