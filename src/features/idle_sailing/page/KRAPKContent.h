#pragma once
#include "base/Callback.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct KraPlaceBattleDisplayInfo;
}

class KRAPKHero : public Component {
 public:
  void SetData(const msg::KraPlaceBattleDisplayInfo& info, const std::string& name);

 private:
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> nameTxt{this, "nameTxt"}, fightPowerTxt{this, "fightPowerTxt"};
  Ui<Slider> hpSlider{this, "hpSlider"};
};

// Who meets whom in the fight that is about to begin. It begins when the player says so, or when the time is up.
class KRAPKContent : public Component {
 public:
  void Show(float seconds, Callback<void()> whenTimeIsUp);
  void Hide() { node.SetActive(false); }
  void OnFrame() override;

 private:
  void UpdatePage();
  void StartBattleImmediately();

  Ui<KRAPKHero> left{this, "left"}, right{this, "right"};
  Ui<Button> startBtn{this, "startBtn", &KRAPKContent::StartBattleImmediately};
  Ui<Text> btnTxt{this, "btnTxt"};
  Callback<void()> timeOutHandler;
  std::optional<double> end;
};
