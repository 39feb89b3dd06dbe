#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/tweens/UGUITweens.h"

// The sliding switch of the settings:
//   Ui<UGUISwitcher> music{this, "music", &SettingsPage::SetMusic};
class UGUISwitcher : public Component {
 public:
  Event<bool> onValueChange{this, "onValueChange"};  // when the knob has arrived, also where code sent it
  Event<bool>& MainEvent() { return onValueChange; }

  bool IsOn() const { return isOn; }
  void SetSwithcer(bool value);  // at once
  void SetMain(bool value) { SetSwithcer(value); }
  void OnSwitchClick();
  void DisPlayText();
  bool Interactable() const { return node.GetOrAdd<Button>().Interactable(); }
  void SetInteractable(bool value) { node.GetOrAdd<Button>().SetInteractable(value); }

  void OnCreate() override { Connect(); }
  void OnDestroy() override;
  static void Blank(Node& node);

  Setting<Color> onColor{this, "onColor", Color32(20, 255, 0, 180)}, offColor{this, "offColor", Color::white};

 private:
  bool Connect();

  Needs<Button> button{this};
  Maybe<Text> switcherText{this, "switcherText"};
  Maybe<UGUITweenPosition> posTween{this, "posTween"};  // forward is towards off
  Setting<bool> isOn{this, "isOn", true};
  float m_cachedDuration = 0;
  bool isConnected = false;
};
extern template ClassInfo& ClassInfo::Of<UGUISwitcher>();
