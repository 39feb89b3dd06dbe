/*
 * Measures overdraw by drawing the main camera's view a second time with a counting shader and
 * reading the pixels back. OnLateFrame copies the followed camera's pose, projection, mask and
 * size to its own camera, then hands the photograph to Count. Count works out the figures for the
 * frame and gathers them until an interval is full. The first call of Instance finds the monitor
 * in the scene or makes one.
 */
#include "render/pipeline/OverdrawMonitor.h"

#include "base/Clock.h"
#include "engine/drawing/Display.h"
#include "engine/looks/Shader.h"
#include "engine/templates/Class.h"

namespace {
struct OverdrawControler : Component {
  void OnStart() override { OverdrawMonitor::Instance(); }
};
Class<OverdrawControler> overdrawControlerEntry{"OverdrawControler"};
Class<OverdrawMonitor> overdrawMonitorEntry{"OverdrawMonitor"};
Class<DebugInfoUI_ChartLegendItem> chartLegendItemEntry{"DebugInfoUI_ChartLegendItem"};
}

OverdrawMonitor& OverdrawMonitor::Instance() {
  static Handle<OverdrawMonitor> instance;
  if (!instance) {
    const auto all = FindAll<OverdrawMonitor>();
    instance = all.empty() ? &MakeNode("OverdrawMonitor").Add<OverdrawMonitor>() : all.front();
  }
  return *instance;
}

void OverdrawMonitor::OnCreate() {
  // Stays off, because OnLateFrame asks for each picture itself through Photograph.
  camera->SetEnabled(false);
  camera->SetClear(Camera::Clear::Color);
  // Red has to start at zero, so that a pixel nothing paints counts as no layers.
  camera->SetColor(Color::black);
  camera->replacementShader = Shader::Find("Debug/OverdrawInt");
}

void OverdrawMonitor::OnLateFrame() {
  const Camera* followed = MainCamera();
  if (!followed || !m_isCpuComputerOverDraw) return;
  node.SetPosition(followed->node.Position());
  node.SetRotation(followed->node.Rotation());
  camera->SetProjection(followed->Projection());
  camera->SetMask(followed->Mask());
  const Area size = followed->PixelArea();
  Count(Photograph(*camera, static_cast<int>(size.width), static_cast<int>(size.height)));
}

// Each layer has added one to the red of its pixels.
void OverdrawMonitor::Count(const Surface& layers) {
  TotalShadedFragments = 0;
  for (const Color32& pixel : layers.pixels) TotalShadedFragments += pixel.r;
  // Four pixels with reds of 2, 1, 0 and 1 give a total of 4 and a ratio of 1. The lower bound of
  // 1 keeps an empty picture from dividing by zero.
  OverdrawRatio = float(TotalShadedFragments) / float(std::max<size_t>(1, layers.pixels.size()));
  MaxOverdraw = std::max(MaxOverdraw, OverdrawRatio);

  interval.fragments += TotalShadedFragments;
  interval.overdraw += OverdrawRatio;
  ++interval.frames;
  // Unscaled time measures the interval in real seconds even when the game runs slowed. The frame
  // is counted before this test, so the divisions below have at least one frame.
  if ((interval.seconds += TheClock().unscaledDelta) < SampleTime) return;
  IntervalShadedFragments = interval.fragments;
  IntervalAverageShadedFragments = float(interval.fragments) / float(interval.frames);
  IntervalAverageOverdraw = interval.overdraw / float(interval.frames);
  interval = {};
}

void DebugInfoUI_ChartLegendItem::SetData(const std::string& assetType, const Color& color) {
  if (assetTypeText) assetTypeText->SetText(assetType);
  if (legendColorImage) legendColorImage->SetColor(color);
}
