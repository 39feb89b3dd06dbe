#include "ui/rewards/RewardTrack.h"

static Class<RewardTrack> rewardTrackEntry{"RewardTrack"};

void RewardTrack::OnCreate() { scroll->Scroll().onMoved.Add({this, &RewardTrack::ShowNextImportant}); }

void RewardTrack::Show(std::vector<TrackLevel> shown, int currentLevel) {
  levels = std::move(shown);
  scroll.Show(levels, [this](TrackLevelCell& cell, const TrackLevel& level) { Fill(cell, level); });
  if (!levels.empty() && !std::exchange(isPlaced, true)) scroll.ScrollTo(FirstOfInterest(currentLevel));
  keyRewardIndex = -1;
  ShowNextImportant();
}

bool RewardTrack::CanClaim() const { return std::ranges::any_of(levels, &TrackLevel::CanClaim); }

void RewardTrack::Fill(TrackLevelCell& cell, const TrackLevel& level) {
  cell.onReceive = [this](int chosen, int lane) { onReceive.Fire(chosen, lane); };
  cell.Show(level);
}

int RewardTrack::FirstOfInterest(int currentLevel) const {
  const auto found = std::ranges::find_if(
      levels, [=](const TrackLevel& level) { return level.level == currentLevel || level.CanClaim(); });
  return found == levels.end() ? 0 : static_cast<int>(found - levels.begin());
}

void RewardTrack::ShowNextImportant() {
  const float width = scroll->ItemSize();
  const float seen = scroll->Scroll().Viewport().Size().x - scroll->Content().Anchored().x;
  int next = -1;
  for (int i = 0; i < std::ssize(levels); ++i) {
    if (!levels[i].isImportant) continue;
    next = i;
    if (static_cast<float>(i + 1) * width > seen) break;
  }
  if (std::exchange(keyRewardIndex, next) == next) return;
  nextKeyReward.Show(std::views::iota(0, next < 0 ? 0 : 1),
                     [&](TrackLevelCell& cell, int) { Fill(cell, levels[next]); });
}
