#pragma once
#include "engine/widgets/Image.h"
#include "ui/tweens/UGUITweens.h"

// A bar of health whose changes leave a trail: two masks slide over its fill, one at once, the other when that is
// there.
class ProgressBarByMask : public Component {
 public:
  UGUIEventDelegate onProgressChange{this, "onProgressChange"};                  // a new target was taken
  UGUIEventDelegate onRealtimeProgressChange{this, "onRealtimeProgressChange"};  // each step towards it

  void SetProgress(float value, bool isImmediately = false);  // 0 to 1; taken in the next frame
  void SetMain(float value) { SetProgress(value); }
  float Progress() const { return progress; }
  float RealTimeProgress() const { return realtimeProgress; }
  virtual void SetCutMaxHpProgress(float /*lostShare*/) {}

  void OnStart() override;
  void OnFrame() override;

 protected:
  void Slide(Image& mask, float share) const;

 private:
  void OnFillValueTweenerUpdate(UGUITweenValue& tweener, float value);

  Setting<float> progress{this, "progress"}, animationDuration{this, "animationDuration", 0.3f};
  Setting<float> maskProgressOffset{this, "maskProgressOffset"};  // of the fill's width, what the masks do not travel
  Maybe<UGUITweenValue> fillValueTweener{this, "fillValueTweener"};
  Ui<Image> fill{this, "fill"};
  Ui<Image> di{this, "di"}, processDi{this, "processDi"};  // the first leads a rise, the second a fall

  float _cachedProgress = -1, realtimeProgress = 0;
  bool _isIncrease = false, _isImmediately = false;
};
extern template ClassInfo& ClassInfo::Of<ProgressBarByMask>();

// With a third bar for what an effect has taken of the maximum.
class ProgressBarByMaskCutMaxHp : public ProgressBarByMask {
 public:
  void SetCutMaxHpProgress(float lostShare) override;

 private:
  Maybe<Image> cutMaxHpBar{this, "cutMaxHpBar"};
};
extern template ClassInfo& ClassInfo::Of<ProgressBarByMaskCutMaxHp>();
