#include "ui/selectors/UGUISwitcher.h"

#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"

static Class<UGUISwitcher> uGUISwitcherEntry{"UGUISwitcher"};

bool UGUISwitcher::Connect() {
  if (std::exchange(isConnected, true)) return posTween.Get();
  if (!posTween) {
    Log::Error("posTween不能为空");
    return false;
  }
  button->onClick.Add({this, &UGUISwitcher::OnSwitchClick});
  posTween->AddOnFinished({this, &UGUISwitcher::DisPlayText});
  m_cachedDuration = posTween->duration;
  return true;
}

void UGUISwitcher::OnDestroy() {
  if (button) button->onClick.RemoveAll();
  if (posTween) posTween->onFinished.Clear();
}

void UGUISwitcher::OnSwitchClick() {
  isOn = !isOn;
  if (Connect()) posTween->Play(!isOn);
}

void UGUISwitcher::SetSwithcer(bool value) {
  isOn = value;
  if (!Connect()) return;
  posTween->duration = 0.001f;
  posTween->Play(!value);
}

void UGUISwitcher::DisPlayText() {
  onValueChange.Fire(isOn);
  posTween->duration = m_cachedDuration;
  if (!switcherText) return;
  switcherText->SetText(isOn ? "<color=#eeffe2>ON</color>" : "<color=#FFF7E2>OFF</color>");
  Graphic* background = node.Get<Image>();
  if (!background) background = button->target;
  if (background) background->SetColor(isOn ? onColor : offColor);
}

void UGUISwitcher::Blank(Node& node) {
  constexpr float way = 54;
  BlankPanel(node, {BlankLook::AccentColor, {150, 44}, BlankLook::Shape::Knob});
  BlankLabel(node, "ON", "switcherText");
  auto& knob = BlankPart(node, "posTween", BlankLook::Knob).node.Add<UGUITweenPosition>();
  knob.from = Vec3{way, 0, 0};
  knob.to = Vec3{-way, 0, 0};
  knob.duration = 0.15f;
  knob.StopAt(knob.from);
  auto& switcher = node.GetOrAdd<UGUISwitcher>();
  switcher.onColor = theme::Good;
  switcher.offColor = theme::SoftInk;
}

template ClassInfo& ClassInfo::Of<UGUISwitcher>();
