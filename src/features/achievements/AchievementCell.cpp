/*
 * Fills one row of the achievement list from its data and passes a claim up to the page, which
 * sends the request.
 */
#include "features/achievements/AchievementCell.h"

#include "features/achievements/AchievementPage.h"

static Class<AchievementCell> achievementCellEntry{"AchievementCell"};

void AchievementCell::RefershInfo(const msg::Ref<msg::Achievement>& data) {
  achievement = data;
  titleText = data->title;
  nameText = data->name;
  const bool hasCondition = !data->conditions.empty();
  descText.SetActive(hasCondition);
  curProgress.SetActive(hasCondition);
  progress = 0;
  if (hasCondition) {
    // Only the first condition is shown. Progress 3 of target 10 reads "3/10" with the 3 coloured,
    // and sets the slider to 0.3.
    const auto& condition = *data->conditions.front();
    descText = condition.desc;
    curProgress = fmt::format("<color=#c35050>{}</color>/{}", condition.progress, condition.target);
    // A target of 0 or less leaves the slider at 0 instead of dividing by it.
    progress = condition.target > 0 ? static_cast<float>(condition.progress) / static_cast<float>(condition.target) : 0;
  }
  rewards = data->rewards;
  RefershState(data->state);
}

void AchievementCell::RefershState(msg::AchievementState state) {
  using enum msg::AchievementState;
  // Each of the three belongs to one state, so at most one is visible.
  progress.SetActive(state == ACHIVE_STATE_BEGIN);
  getRewardBtn.SetActive(state == ACHIVE_STATE_DONE);
  done->SetActive(state == ACHIVE_STATE_REWARD);
}

void AchievementCell::OnClickGet() {
  auto* page = node.GetAbove<AchievementPage>();
  if (achievement && page) page->OnGetAchievementReward(achievement->id);
}
