#include "ui/selectors/SelectNumCtrl.h"

#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"

static Class<SelectNumCtrl> selectNumCtrlEntry{"SelectNumCtrl",
                                               {{"Add", &SelectNumCtrl::Add}, {"Sub", &SelectNumCtrl::Sub}}};

void SelectNumCtrl::OnCreate() {
  if (addBtn) addBtn->onClick.Add([self = Handle(this)] { self->Add(1); });
  if (subBtn) subBtn->onClick.Add([self = Handle(this)] { self->Sub(1); });
  if (countText) countText->SetMain(*value);
}

void SelectNumCtrl::Init(int minValue, int maxValue) {
  min = minValue;
  max = maxValue;
  Change(minValue);
}

void SelectNumCtrl::Add(int num) { Change(ToInt(std::min<double>(static_cast<double>(*value) + num, max))); }
void SelectNumCtrl::Sub(int num) { Change(ToInt(std::max<double>(static_cast<double>(*value) - num, min))); }

void SelectNumCtrl::Change(int count) {
  value = count;
  if (countText) countText->SetMain(count);
  onValueChange.Fire(count);
}

void SelectNumCtrl::BlankButtons(Node& node, float width) {
  const float side = BlankLook::Accent.size.y;
  node.GetOrAdd<Rect>().SetSizeDelta({width, side});
  for (const auto& [name, sign, end] : {std::tuple{"subBtn", "−", 0.f}, {"addBtn", "+", 1.f}}) {
    Node& button = MakeNode(name, &node);
    Button::Blank(button);
    button.Add<Button>().SetMain(sign);
    button.rect->SetAnchors({end, 0}, {end, 1});
    button.rect->SetPivot({end, 0.5f});
    button.rect->SetSizeDelta({side, 0});
  }
}

void SelectNumCtrl::Blank(Node& node) {
  BlankButtons(node, 220);
  BlankLabel(node, "", "countText");
}

template ClassInfo& ClassInfo::Of<SelectNumCtrl>();
