#include "ui/buttons/Switcher.h"

#include "base/Clock.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"

static Class<Switcher> switcherEntry{"Switcher", {{"OnClick", static_cast<void (Switcher::*)()>(&Switcher::OnClick)}}};

void Switcher::SetData(bool value) {
  isOn = value;
  StopAll();
  if (!slider) slider = node.Get<Slider>();
  if (!slider) return;
  slider->SetMax(1);  // which also draws one that is disabled and has its value already
  slider->SetValue(PlaceFor(value));
}

void Switcher::OnClick() {
  isOn = !isOn;
  ShowSwitchAnime(isOn);
  callback.Fire(isOn);
}

void Switcher::ShowSwitchAnime(bool on) {
  StopAll();
  if (slider && IsActive()) Run(Slide(PlaceFor(on)));
}

Routine Switcher::Slide(float target) {
  for (float at = 1 - target;; at = MoveTowards(at, target, animSpeed * TheClock().delta)) {
    slider->SetValue(at);
    if (at == target) break;
    co_await NextFrame();
  }
}

void Switcher::Blank(Node& node) {
  BlankPanel(node, {Color::clear, {72, BlankLook::Field.size.y}});
  Node& track = MakeNode("slider", &node);
  Slider::Blank(track);
  track.rect->Stretch();
  track.Add<Slider>().SetEnabled(false);  // so the pointer reaches the switch
}

template ClassInfo& ClassInfo::Of<Switcher>();
