#include "startup/loading/Curtain.h"

#include "startup/loading/LoadingPanel.h"
#include "startup/loading/MakeWay.h"

static Hold ShowLoadingScreen(LoadingPanel& panel) {
  panel.ShowLoading();
  return {&panel, [shown = Handle(panel)](void*) {
            if (shown) shown->HideLoading();
          }};
}

Hold LowerCurtain(CurtainFall falls) {
  auto* panel = LoadingPanel::Instance();
  if (!panel) return nullptr;
  const auto curtain = std::make_shared<Hold>(falls == CurtainFall::LoadingScreen ? ShowLoadingScreen(*panel)
                                                                                  : panel->LowerCurtain(falls));
  return Together({curtain, MakesWayBy([lowered = std::weak_ptr(curtain)] {
                     if (const auto curtain = lowered.lock()) curtain->reset();
                   })});
}

void LowerCurtainFor(float seconds, CurtainFall falls) {
  if (auto* panel = LoadingPanel::Instance()) panel->CallLater(seconds, [curtain = panel->LowerCurtain(falls)] {});
}

Routine BehindCurtain(float seconds, Callback<void()> change) {
  const Hold curtain = LowerCurtain();
  co_await Seconds(seconds);
  change();
}
