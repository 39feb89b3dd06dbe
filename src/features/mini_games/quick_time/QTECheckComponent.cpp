/*
 * Runs the game of skill as one routine that repeats an attempt until none are left. A tap or the
 * end of the ring's animation sets the same click flag, and the routine waits on that flag before
 * it reports the result through the hooks. The hooks must be usable for the whole run, as the last
 * one is called at its very end.
 */
#include "features/mini_games/quick_time/QTECheckComponent.h"

#include "base/Random.h"
#include "tables/TableSceneResource.h"

static Class<QTECheckComponent> qTECheckComponentEntry{"QTECheckComponent"};

void QTECheckComponent::StartQte(const TableSceneResource& sceneData, bool automatic, Hooks newHooks) {
  hooks = std::move(newHooks);
  isAuto = automatic;
  node.SetActive(true);
  // The row is read on the first start and again only after Renew.
  if (!std::exchange(init, true)) {
    qteCount = sceneData.miniGameCollectCount;
    count = 0;
    items.assign(sceneData.miniGameRewards.begin(), sceneData.miniGameRewards.end());
    // Needs one entry more than there are attempts, because items[0] belongs to the end: 3
    // attempts take 4 entries.
    if (std::cmp_less_equal(items.size(), qteCount)) {
      return Log::Warning("resource {} has too few rewards for its {} attempts", sceneData.id, qteCount);
    }
    circleOut->InitCircle();
  }
  if (items.empty()) return;
  // Two routines at once would share the same counters and ring.
  attempts.Stop();
  attempts = Run(StartFishCircle());
}

void QTECheckComponent::ClickQTEPanel() {
  if (isAuto) return;
  decide = qteState == QTEState::Decide && circleOut->circle->inRange;
  if (decide) qteState = QTEState::InValid;
  // Ends the attempt even when the tap came too early, so a hasty tap uses it up.
  circleOut->circle->click = true;
}

Routine QTECheckComponent::StartFishCircle() {
  co_await Seconds(Random::Float(1.5f, 3));
  while (qteCount-- > 0) {
    decide = false;
    qteState = QTEState::Decide;
    circleOut->StartUpdateCircle();
    hooks.decideStart();
    co_await Until([this] { return circleOut->circle->click; });
    qteState = QTEState::InValid;
    circleOut->DecideValue(decide);
    // Read before count goes up, so it is the reward of the next hit. Hit, miss, hit passes items
    // 1, 2 and 2, and the end then reports 2 hits with items[0].
    hooks.decide(decide, items[static_cast<size_t>(count) + 1]);
    if (decide) ++count;
    co_await Seconds(1.5f);
    circleOut->Reset();
  }
  hooks.qteEnd(count, items[0]);
  node.SetActive(false);
}
