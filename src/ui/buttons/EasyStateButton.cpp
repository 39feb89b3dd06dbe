#include "ui/buttons/EasyStateButton.h"

#include "engine/widgets/BlankLook.h"
#include "ui/tabs/TabLooks.h"

static Class<EasyStateButton> easyStateButtonEntry{"EasyStateButton"};

void EasyStateButton::OnCreate() {
  if (!hasState) ChangeState({defaultButton});
}

void EasyStateButton::ChangeState(EasyStateButtonStatusInfo statusInfo) {
  hasState = true;
  Node& view = StatusViews[statusInfo.Index];
  TabLooks::ShowOnly(StatusViews, statusInfo.Index);
  for (int i = 0; i < StatusViews.Count(); ++i) {
    if (Button* other = ButtonOf(i)) other->onClick.RemoveAll();
  }
  Button* button = ButtonOf(statusInfo.Index);
  if (button) button->onClick.Add({this, &EasyStateButton::OnClickButton});
  if (const auto action = m_stateView.find(statusInfo); action != m_stateView.end()) action->second(view, button);
}

void EasyStateButton::AddStateViewAction(EasyStateButtonStatusInfo statusInfo, ViewAction stateViewAction) {
  m_stateView.try_emplace(statusInfo, std::move(stateViewAction));
}

Button* EasyStateButton::ButtonOf(int index) const {
  if (StatusButtons.size() == 0) return StatusViews[index].GetBelow<Button>(true);
  return index < StatusButtons.Count() ? StatusButtons.begin()[index].Get() : nullptr;
}

void EasyStateButton::Blank(Node& node) {
  node.GetOrAdd<Rect>().SetSizeDelta(BlankLook::Accent.size);
  Node& views = MakeNode("StatusViews", &node);
  views.rect->Stretch();
  for (int i = 0; i < 3; ++i) {
    Node& view = MakeNode(node.Name(), &views);
    Button::Blank(view);
    view.Add<Button>();
    view.SetName(std::to_string(i));
    view.rect->Stretch();
  }
}

template ClassInfo& ClassInfo::Of<EasyStateButton>();
