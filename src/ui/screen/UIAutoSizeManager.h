#pragma once
#include "engine/layout/Canvas.h"
#include "framework/time/PassiveTimer.h"

enum class UIAutoSizeRatioType : uint8_t {  // flags
  None = 0,
  Ratio_2_1 = 1,
  Ratio_16_9 = 2,
  Ratio_16_10 = 4,
  Ratio_3_2 = 8,
  Ratio_4_3 = 16
};

struct UIAutoSizeSetting {
  UIAutoSizeRatioType ratioType = UIAutoSizeRatioType::None;
  float ratioWidth = 16, ratioHeight = 9;
  int referenceWidth = 1280, referenceHeight = 720;
  bool flexibleWidth = false, flexibleHeight = false;  // as much as the screen has

  float Ratio() const { return ratioWidth / ratioHeight; }
};

// Lays the UI out for a size that suits the shape of the screen, and tells with event 8003 when that changes.
class UIAutoSizeManager : public Component {
 public:
  static UIAutoSizeManager* Instance() { return instance; }

  UIAutoSizeRatioType GetRatioType() const { return selectedSetting.value_or(UIAutoSizeSetting{}).ratioType; }
  Vec2 GetRealRefrenceResolution() const { return rootCanvasScaler ? rootCanvasScaler->Reference() : Vec2{}; }

  void Set(CanvasScaler& scaler, std::vector<UIAutoSizeSetting> all) {
    rootCanvasScaler = &scaler;
    settings = std::move(all);
  }
  void DetectRatio();
  void PerformAutoSize();
  void DetectScreenSizeChange();

 private:
  void OnCreate() override;
  void OnFrame() override;

  static inline Handle<UIAutoSizeManager> instance;

  Maybe<CanvasScaler> rootCanvasScaler{this, "rootCanvasScaler"};
  Setting<float> minReferenceWidth{this, "minReferenceWidth"}, minReferenceHeight{this, "minReferenceHeight"};
  Setting<float> maxRatioDelta{this, "maxRatioDelta", 0.01f};
  Setting<std::vector<UIAutoSizeSetting>> settings{this, "settings"};  // the narrowest first

  std::optional<UIAutoSizeSetting> selectedSetting;
  PassiveTimer updateTimer{0.5f};
  int prevScreenWidth = 0, prevScreenHeight = 0;
};
extern template ClassInfo& ClassInfo::Of<UIAutoSizeManager>();
