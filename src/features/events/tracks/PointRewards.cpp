/*
 * Shows points on a bar with reward boxes along it and answers presses on them. Show sets the
 * scale and places the boxes, RunTo moves the bar over time through Fill, and both write by way of
 * ShowPoints.
 */
#include "features/events/tracks/PointRewards.h"

#include "base/Clock.h"
#include "base/Find.h"
#include "features/town/widgets/ViewTheRewardParams.h"
#include "ui/pages/PageManager.h"

static Class<PointRewards> pointRewardsEntry{"PointRewards"};

void PointRewardBox::Show(const PointReward& reward) {
  marks = reward.state;
  need = std::to_string(reward.need);
}

void PointRewards::Show(int points, const std::vector<PointReward>& rewards) {
  most = Largest(rewards, &PointReward::need, 0);
  itemPrefab.Show(rewards, [this](PointRewardBox& chest, const PointReward& reward) {
    chest.Show(reward);
    // Holds its own copy of the reward, as the list may be gone when the press comes.
    chest.onPress = [this, reward] { Press(reward); };
    // With 100 as the largest need, a box for 25 stands a quarter of the way along.
    const float place = most > 0 ? static_cast<float>(reward.need) / static_cast<float>(most) : 0;
    chest.node.rect->SetAnchors({place, 0.5f}, {place, 0.5f});
    chest.node.rect->SetAnchored({0, 0});
  });
  // A fill that is still running keeps the bar to itself.
  if (filling.Done()) ShowPoints(static_cast<float>(points));
}

void PointRewards::ShowPoints(float points) {
  slider = most > 0 ? points / static_cast<float>(most) : 0.f;
  curPoints = std::to_string(ToInt<int>(points));
}

void PointRewards::RunTo(int from, int points) {
  filling.Stop();
  filling = Run(Fill(from, points));
}

Routine PointRewards::Fill(int from, int points) {
  constexpr float seconds = 0.6f;
  for (float passed = 0; passed < seconds; passed += TheClock().delta) {
    ShowPoints(Lerp(static_cast<float>(from), static_cast<float>(points), passed / seconds));
    co_await NextFrame();
  }
  // The loop ends before the full way is reached, so the exact value is set last.
  ShowPoints(static_cast<float>(points));
}

void PointRewards::Press(const PointReward& reward) {
  if (reward.state == RewardState::Ready) return onTake.Fire(reward.id);
  if (!reward.items.empty()) OpenPage("ViewTheReward", ViewTheRewardParams{.items = reward.items, .normalPanel = true});
}
