#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/tweens/UGUITweens.h"

// A bar for the player's place among all: the longer, the fewer are better.
class SecretRankBar : public Component {
 public:
  void OnCreate() override;
  void Fill(int rankPercent);
  Callback<void()> whenFull;

 private:
  void ShowValue(UGUITweenValue&, float value) { slider = value; }
  void Finish() { whenFull(); }

  Ui<Slider> slider{this, "slider"};
  Ui<UGUITweenValue> tweenValue{this, "tweenValue"};
};
extern template ClassInfo& ClassInfo::Of<SecretRankBar>();

// What the player's place would bring.
class SecretPercentDetialPanel : public Component {
 public:
  void Open();

 private:
  Ui<Text> curScore{this, "curScore"}, historyMaxScore{this, "historyMaxScore"};
  Ui<CommonIconCreateTools> rewardRoot{this, "rewardRoot"};
  Ui<SecretRankBar> percentSlider{this, "percentSlider"};
};
extern template ClassInfo& ClassInfo::Of<SecretPercentDetialPanel>();

// In its stead while the player has no score.
class SecretLockDetialPanel : public Component {
 public:
  void Open();

 private:
  Ui<Text> lockTitle{this, "lockTitle"}, curMaxScore{this, "curMaxScore"}, historyMaxScore{this, "historyMaxScore"};
};
extern template ClassInfo& ClassInfo::Of<SecretLockDetialPanel>();
