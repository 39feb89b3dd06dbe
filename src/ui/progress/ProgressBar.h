#pragma once
#include "engine/widgets/Event.h"
#include "engine/widgets/Image.h"
#include "ui/tweens/UGUITweens.h"

// A bar that moves to its value. It may have two halves (a mask that covers the second) and a layer that shows how far
// the value has just changed.
class ProgressBar : public Component {
 public:
  enum class FillType { FillAmount, SizeDelta, LocalScale };

  float Progress() const { return progress; }  // where it goes
  float RealtimeProgress() const { return tweener->Value(); }
  void SetAnimationDuration(float seconds) { animationDuration = seconds; }
  // All take effect in the next frame; the last one before it counts.
  void SetProgress(float value, bool immediately = false);
  void SetProgress(float from, float to);
  void SetProgress(float from, float to, float duration);
  void SetMain(float value) { SetProgress(value); }

  Event<> onProgressChange{this, "onProgressChange"};                  // a new value is there
  Event<> onRealtimeProgressChange{this, "onRealtimeProgressChange"};  // the bar has moved

  void OnStart() override;
  void OnFrame() override;

 private:
  Setting<float> progress{this, "progress"};
  Setting<float> animationDuration{this, "animationDuration", 0.3f};
  Setting<FillType> fillType{this, "fillType"}, maskType{this, "maskType"}, coverType{this, "coverType"};
  Setting<float> coverProgressMin{this, "coverProgressMin", 0.1f},
      coverProgressOffset{this, "coverProgressOffset", 0.05f};
  Setting<bool> repositionOnChange{this, "repositionOnChange"};  // begins at the last value, not where it is
  Needs<UGUITweenValue> tweener{this};
  Ui<Image> fill{this, "fill"};
  Maybe<Image> mask{this, "mask"}, cover{this, "cover"};

  float fillWidth = 0, maskWidth = 0, coverWidth = 0;
  std::optional<float> settled;  // the value that was last taken
  bool immediateSet = false, forceSet = true, isIncrease = true;

  void Show(float value);
  void ShowHalves(float value);
  static void SetImageWidth(Image& image, float fullWidth, float percent, FillType type);
};
extern template ClassInfo& ClassInfo::Of<ProgressBar>();
