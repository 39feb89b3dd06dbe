/*
 * Draws the review goals as rows of icons. Each icon keeps its own copy of the goal, so SetEffect
 * can redraw it as claimed without being handed new data.
 */
#include "features/collections/review/IconData.h"

#include "queries/PokedexReviewDataBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/buttons/GraySwitch.h"

static Class<IconData> iconDataEntry{"IconData"};
static Class<ReviewGoalRow> reviewGoalRowEntry{"ReviewGoalRow"};

void IconData::Set(const ReviewGoal& shown, bool first) {
  goal = shown;
  isFirst = first;
  const bool isActivated = goal.state == ActiveStateType::ACTIVE;
  icon = goal.icon->icon;
  icon->node.GetOrAdd<GraySwitch>().Switch(!isActivated);
  numText = std::to_string(goal.icon->target);
  active->SetActive(isActivated);
  red->SetActive(goal.state == ActiveStateType::TO_ACTIVATE);
  // Lit only for an activated goal with another before it; the one at index 0 has nothing to
  // connect to.
  connector->SetActive(isActivated && !isFirst);
  unlockEff->SetActive(false);
}

void IconData::SetEffect() {
  Set({goal.icon, goal.unit, ActiveStateType::ACTIVE}, isFirst);
  // Must follow Set, which switches the effect off.
  unlockEff->SetActive(true);
}

void ReviewGoalRow::Show(int kind, const std::vector<ReviewGoal>& goals) {
  kindName = T(fmt::format("ReviewGoal{}", kind));
  icons.Show(goals, [](IconData& cell, const ReviewGoal& goal, int index) { cell.Set(goal, index == 0); });
}
