#pragma once
#include "engine/cameras/Camera.h"
#include "engine/text/Text.h"
#include "engine/widgets/Image.h"

// For developers: how often the main camera's view paints each pixel.
class OverdrawMonitor : public Component {
 public:
  static OverdrawMonitor& Instance();

  Setting<bool> m_isCpuComputerOverDraw{this, "m_isCpuComputerOverDraw"};  // counting waits for the GPU
  Setting<float> SampleTime{this, "SampleTime", 1.f};
  int64_t TotalShadedFragments = 0, IntervalShadedFragments = 0;
  float OverdrawRatio = 0, MaxOverdraw = 0, IntervalAverageShadedFragments = 0, IntervalAverageOverdraw = 0;

  void OnCreate() override;
  void OnLateFrame() override;

 private:
  void Count(const Surface& layers);

  Needs<Camera> camera{this};
  struct {
    int64_t fragments = 0;
    float overdraw = 0, seconds = 0;
    int frames = 0;
  } interval;
};

// A row in the legend of a developer's chart.
class DebugInfoUI_ChartLegendItem : public Component {
 public:
  void SetData(const std::string& assetType, const Color& color);

 private:
  Maybe<Text> assetTypeText{this, "assetTypeText"};
  Maybe<Image> legendColorImage{this, "legendColorImage"};
};
