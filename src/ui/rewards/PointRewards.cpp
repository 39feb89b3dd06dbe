#include "ui/rewards/PointRewards.h"

#include "base/Clock.h"
#include "features/town/widgets/ViewTheRewardParams.h"
#include "ui/pages/PageManager.h"

static Class<PointRewards> pointRewardsEntry{"PointRewards"};

void PointReward::Look() const {
  if (!items.empty()) OpenPage("ViewTheReward", ViewTheRewardParams{.items = items, .normalPanel = true});
}

void PointRewardBox::Show(const PointReward& reward) {
  marks = reward.state;
  need = std::to_string(reward.need);
  if (!icon || reward.icon.type == 0) return;
  icon->SetMain(reward.icon);
  icon->ClickItemFunc = {this, &PointRewardBox::Press};
}

void PointRewards::Show(int points, const std::vector<PointReward>& rewards) {
  goals.clear();
  for (const PointReward& reward : rewards) goals.push_back(reward.need);
  itemPrefab.Show(rewards, [this](PointRewardBox& chest, const PointReward& reward) {
    chest.Show(reward);
    chest.onPress = [this, reward] { Press(reward); };
    const float place = PlaceOf(static_cast<float>(reward.need));
    chest.node.rect->SetAnchors({place, 0.5f}, {place, 0.5f});
    chest.node.rect->SetAnchored({0, 0});
  });
  if (filling.Done()) ShowPoints(static_cast<float>(points));
}

float PointRewards::PlaceOf(float points) const {
  if (!evenly) {
    const int most = goals.empty() ? 0 : std::ranges::max(goals);
    return most > 0 ? points / static_cast<float>(most) : 0;
  }
  float from = 0, place = 0;
  for (const int goal : goals) {
    const float to = static_cast<float>(goal), share = 1.f / static_cast<float>(goals.size());
    if (points < to) return place + share * (points - from) / (to - from);
    from = to;
    place += share;
  }
  return place;
}

void PointRewards::ShowPoints(float points) {
  slider = PlaceOf(points);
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
  ShowPoints(static_cast<float>(points));
}

void PointRewards::Press(const PointReward& reward) {
  if (reward.state == RewardState::Ready) {
    onTake.Fire(reward.id);
  } else {
    reward.Look();
  }
}
