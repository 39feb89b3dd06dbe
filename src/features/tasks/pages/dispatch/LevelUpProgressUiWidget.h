#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "ui/tweens/UGUITweens.h"

// A bar of experience that fills with a gain, through as many levels as that brings.
class LevelUpProgressUiWidget : public Component {
 public:
  Setting<float> levelUpEffectDuration{this, "levelUpEffectDuration", 2.f};

  // From where it was before the gain. What the highest level can't take waits there.
  void ShowLevelUpEffect(int level, int val, int addVal, int highestLevel = std::numeric_limits<int>::max());
  void ResetAll();

  int StartLevel() const { return _startLevel; }
  int StartVal() const { return _startVal; }
  int CurrentLevel() const { return _curLevel; }
  int CurrentValue() const { return _curVal; }
  int CurrentLevelMaxValue() const { return limit.levelMaxVal; }
  bool CurrentIsMaxLevel() const { return limit.isMaxLevel; }
  float CurrentProgress() const;

  void SetVal(int gain) { valNumText = fmt::format("{:+}", gain); }
  void SetLevel(int level) { levelText = level; }
  void SetProgress(float progress) { valSlider = progress; }
  void SetLevelUpNoticeObj(bool active);
  UGUITweenValue& GetValueTweener();

 protected:
  struct LevelLimit {
    int levelMaxVal = 0;  // what completes the level
    bool isMaxLevel = true;
  };
  virtual LevelLimit CalcLevelMaxVal(int level) const = 0;

 private:
  void UpdateLevelUpEffect(UGUITweenValue& tween, float val);

  Ui<Text> levelText{this, "levelText"};
  Ui<Slider> valSlider{this, "valSlider"};
  Ui<Text> valNumText{this, "valNumText"};
  UiList<Node> levelUpNoticeObjList{this, "levelUpNoticeObjList", 0};

  int _startLevel = 0, _startVal = 0, _curLevel = 0, _curVal = 0, gain = 0, highest = 0;
  int64_t spent = 0;  // on the levels that were passed
  LevelLimit limit;
};

class HeroLevelUpProgressUiWidget : public LevelUpProgressUiWidget {
  LevelLimit CalcLevelMaxVal(int level) const override;
};
extern template ClassInfo& ClassInfo::Of<HeroLevelUpProgressUiWidget>();

class PlayerLevelUpProgressUiWidget : public LevelUpProgressUiWidget {
  LevelLimit CalcLevelMaxVal(int level) const override;
};
extern template ClassInfo& ClassInfo::Of<PlayerLevelUpProgressUiWidget>();
