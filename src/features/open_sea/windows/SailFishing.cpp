/*
 * Plays a fishing trip whose result is known from the start. DoOpen hides the content and starts
 * Fish, which casts the net, fills the bar haul by haul, shows the rewards and closes the window;
 * DoClose clears the net.
 */
#include "features/open_sea/windows/SailFishing.h"

#include "base/Clock.h"
#include "engine/animation/Animator.h"
#include "features/open_sea/windows/WindowArgs.h"
#include "framework/effects/CommonEffectManager.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "tables/TableConfig.h"

static const PageClass<SailFishing> sailFishingEntry{"SailFishing", SeaWindow};

msg::Ref<msg::KraFishingInfo> SailFishing::Sample() {
  return msg::KraFishingInfo{.maxProgress = 100, .progressList = {30, 40, 30}};
}

void SailFishing::DoOpen() {
  QXPage::DoOpen();
  pageRoot.SetActive(false);
  const auto fishInfo = Params().GetOr(msg::Ref<msg::KraFishingInfo>());
  // Without any hauls there is nothing to play, so the window closes again.
  if (!fishInfo || fishInfo->progressList.empty()) return Close();
  Run(Fish(fishInfo));
}

void SailFishing::DoClose(bool immediately) {
  if (net) net->Clear();
  QXPage::DoClose(immediately);
}

Routine SailFishing::Fish(msg::Ref<msg::KraFishingInfo> fishInfo) {
  constexpr float rest = 0.5f, usual = 2;
  co_await Seconds(rest);
  pageRoot.SetActive(true);
  CastTheNet();
  // The rest after each haul is part of its time: a setting of 3 s gives 2.5 s of filling and 0.5
  // s of rest.
  const float onceFishTime = TableConfig::kraOnceFishingTime > rest ? TableConfig::kraOnceFishingTime - rest : usual;
  // At least 1, as it is a divisor.
  const auto most = static_cast<float>(std::max(+fishInfo->maxProgress, 1));
  float fishValue = 0;
  for (size_t fishTimes = 0; fishTimes < fishInfo->progressList.size(); ++fishTimes) {
    const auto caught = static_cast<float>(fishInfo->progressList[fishTimes]);
    fishTimesNum = std::to_string(fishTimes + 1);
    if (Node* shown = net ? net->GetResObj() : nullptr) {
      if (auto* animator = shown->GetBelow<Animator>()) animator->Play("stand01");
    }
    for (float passed = 0; passed < onceFishTime; passed += TheClock().delta) {
      // With hauls 30, 40, 30 and a maximum of 100, halfway through the second gives (20 + 30) /
      // 100 = 0.5.
      progress = (passed / onceFishTime * caught + fishValue) / most;
      co_await NextFrame();
    }
    fishValue += caught;
    // The loop stops just short of the haul's end, so the exact value is set here.
    progress = fishValue / most;
    co_await Seconds(rest);
  }
  ShowSeaRewards(fishInfo->awards);
  Close();
}

// It hangs on the ship, away from where she looks.
void SailFishing::CastTheNet() {
  const KraPlayer* ship = GameKraPlayerManager::Instance().PlayerObj;
  // Without a ship there is no net, and the trip runs on without it.
  if (!ship) return;
  const auto lower = [way = ship->Direction() * -1](Node* made) {
    made->SetLocalPosition({});
    made->SetForward(way);
    made->SetLocalScale(Vec3::one * 0.1f);
  };
  net = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::SeaArea_Ship_Fishing, &ship->Root(),
                                                            lower);
}
