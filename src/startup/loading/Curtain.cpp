#include "startup/loading/Curtain.h"

#include "startup/loading/LoadingPanel.h"
#include "startup/loading/MakeWay.h"

namespace {
struct Lowered {
  std::vector<std::weak_ptr<Hold>> curtains;
};
}

Hold LowerCurtain(CurtainFall falls) {
  auto* panel = LoadingPanel::Instance();
  if (!panel) return nullptr;
  auto& lowered = The<Lowered>().curtains;
  std::erase_if(lowered, [](const auto& curtain) { return curtain.expired(); });
  const auto curtain = std::make_shared<Hold>(panel->LowerCurtain(falls));
  lowered.push_back(curtain);
  return curtain;
}

void MakeWay() {
  for (const auto& lowered : std::exchange(The<Lowered>().curtains, {})) {
    if (const auto curtain = lowered.lock()) curtain->reset();
  }
  auto* panel = LoadingPanel::Instance();
  if (panel && panel->IsCloudMaskShow()) panel->HiedCloudMask();
}

void LowerCurtainFor(float seconds, CurtainFall falls) {
  if (auto* panel = LoadingPanel::Instance()) panel->CallLater(seconds, [curtain = panel->LowerCurtain(falls)] {});
}

Routine BehindCurtain(float seconds, Callback<void()> change) {
  const Hold curtain = LowerCurtain();
  co_await Seconds(seconds);
  change();
}
