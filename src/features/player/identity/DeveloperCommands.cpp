/*
 * Runs debug commands typed into an input field. RunIfCommand cuts off the prefix, looks the rest
 * up in a table and calls the function found there with the field. The functions change global
 * state such as the camera, the clock, the frame rate or the render size, and that outlasts the
 * page.
 */
#include "features/player/identity/DeveloperCommands.h"

#include "data/settings/DeviceData.h"
#include "engine/device/Screen.h"
#include "engine/layout/Canvas.h"
#include "engine/widgets/InputField.h"
#include "features/player/identity/FPSCounter.h"
#include "render/cameras/CameraController.h"
#include "startup/device/PerformanceManager.h"

namespace {
// Scales from the device's base size and not from the current one, so repeated commands do not add
// up. A base of 1920 by 1080 at 0.85 gives 1632 by 918.
void SetResolution(float scale) {
  const auto [width, height] = DeviceData::DeviceBaseScreenResolution();
  TheQuality().renderWidth = static_cast<int>(width * scale);
  TheQuality().renderHeight = static_cast<int>(height * scale);
}

void SetTimeScale(float scale) {
  auto* performance = PerformanceManager::Instance();
  if (!performance) return;
  performance->enableTimeScale = true;
  performance->TimeScale = scale;
}

void LiftFrameRate() {
  if (auto* performance = PerformanceManager::Instance()) performance->SetLimitFPS(1000);
}

constexpr std::string_view prefix = "[DEBUG]:";
// Lambdas without captures turn into plain function pointers, which lets the table be constexpr.
// Only ULL uses the input field.
constexpr struct {
  std::string_view name;
  void (*run)(InputField& input);
} commands[] = {
    {"CamDebugModeOn", [](auto&) { CameraController::FULL_CAMERA_DEBUG = true; }},
    {"CamDebugModeOff", [](auto&) { CameraController::FULL_CAMERA_DEBUG = false; }},
    {"UltraFrameRate", [](auto&) { LiftFrameRate(); }},
    {"UltraTimeScaleOn", [](auto&) { SetTimeScale(15); }},
    {"UltraTimeScaleOff", [](auto&) { SetTimeScale(1); }},
    {"ShowFPS", [](auto&) { developer::ShowFPS(true); }},
    {"HideFPS", [](auto&) { developer::ShowFPS(false); }},
    {"UltraResolution", [](auto&) { SetResolution(1); }},
    {"Resolution1", [](auto&) { SetResolution(0.85f); }},
    {"Resolution2", [](auto&) { SetResolution(0.65f); }},
    {"Resolution3", [](auto&) { SetResolution(0.45f); }},
    {"ULL", [](InputField& input) { input.SetLimit(999); }},
};
}

void developer::RunIfCommand(std::string_view text, InputField& input) {
  if (!text.starts_with(prefix)) return;
  // Trimmed, so a space after the prefix does no harm. The name must then match exactly, upper and
  // lower case included, and an unknown one is passed over silently.
  const std::string name = text::Trim(text::Replace(text, prefix, ""));
  const auto command = std::ranges::find(commands, name, [](const auto& entry) { return entry.name; });
  if (command == std::end(commands)) return;
  Guarded("PlayerInfoChangeNameSubPage error", [&] { command->run(input); });
}

void developer::ShowFPS(bool isShow) {
  Node* canvas = Find("/GameMain/Canvas");
  if (!canvas) return Log::Info("创建FPSObj 异常 检查launcher.scene 是否存在 GameMain/Canvas");
  // The label is found again by its node name, so turning it on twice does not make a second one.
  if (Node* counter = canvas->Find("FPSText")) return counter->SetActive(isShow);
  if (!isShow) return;

  Node& counter = MakeNode("FPSText", canvas);
  counter.SetLayer(layers::UI);
  Rect& rect = counter.GetOrAdd<Rect>();
  rect.SetAnchors({0, 1}, {0, 1});
  rect.SetSizeDelta({200, 25});
  // Half the size as offset: with a centred pivot, the box sits flush in the top left corner.
  rect.SetAnchored({100, -12.5f});
  Text& label = counter.Add<Text>();
  label.SetColor(Color::red);
  label.SetSize(20);
  label.SetBestFit(true);
  // Added after the Text, which FPSCounter needs on its node.
  counter.Add<FPSCounter>();
  Canvas& own = counter.Add<Canvas>();
  own.SetOwnOrder(true);
  own.SetSortOrder(9999);
}
