/*
 * Lists what can bring or has brought points against a boss, either after a fight or as a preview.
 * DoOpen joins three groups in a fixed order: conditions not missed, counted scores, missed
 * conditions. Conditions and Counted turn the parameter into finished lines, and the items only
 * display them. The parameter's lists run side by side by index, and a list of results that is too
 * short means that the result is not known yet.
 */
#include "features/challenges/explore/ExploreExtraConditionDetailPage.h"

#include "queries/ExploreDataBlo.h"

static Class<ExploreExtraConditionDetailItem> exploreExtraConditionDetailItemEntry{"ExploreExtraConditionDetailItem"};
static PageClass<ExploreExtraConditionDetailPage> exploreExtraConditionDetailPageEntry{
    "ExploreExtraConditionDetailPage", PopUp};

using enum ExploreExtraConditionDetailItem::State;

static std::string Points(int64_t score) { return fmt::format("+{}", score); }

// Missed greys the description and shows the unfinished mark, Met shows the finished mark, and
// Unknown shows neither.
void ExploreExtraConditionDetailItem::SetData(const std::string& score, const std::string& description, State state) {
  scoreText = score;
  descText = state == Missed ? fmt::format("<color=#808080>{}</color>", description) : description;
  finished.SetActive(state == Met);
  unfinished.SetActive(state == Missed);
}

void ExploreExtraConditionDetailPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<Parameter>();
  auto lines = Conditions(param, false);
  for (auto& line : Counted(param)) lines.push_back(std::move(line));
  for (auto& line : Conditions(param, true)) lines.push_back(std::move(line));
  item.Show(lines, [](ExploreExtraConditionDetailItem& row, const Line& line) {
    row.SetData(line.score, line.description, line.state);
  });
}

std::vector<ExploreExtraConditionDetailPage::Line> ExploreExtraConditionDetailPage::Conditions(const Parameter& param,
                                                                                               bool areMissed) {
  std::vector<Line> lines;
  for (size_t i = 0; i < param.conditionIds.size(); ++i) {
    const int id = param.conditionIds[i];
    // An id without a state counts as not missed, so a preview without states puts its conditions
    // into the first group. With ids {4, 5} and states {1, 0}, 4 is listed in the first pass and 5
    // in the second.
    const bool isMissed = i < param.conditionStates.size() && param.conditionStates[i] == 0;
    if (isMissed != areMissed) continue;
    const auto* row = ExploreDataBlo::GetExploreExtraConditionById(id);
    if (!row) {
      Log::Error("TableExploreExtraCondition is Missing id:{}", id);
      continue;
    }
    const auto state = isMissed ? Missed : i < param.conditionStates.size() ? Met : Unknown;
    // A missed condition brought nothing, so its score stays empty instead of showing what it
    // could have given.
    lines.push_back({isMissed ? "" : Points(row->extraScore), std::string(row->alias), state});
  }
  return lines;
}

std::vector<ExploreExtraConditionDetailPage::Line> ExploreExtraConditionDetailPage::Counted(const Parameter& param) {
  // Has to agree with the value that ExploreMainPage::ConDetails passes for a preview.
  constexpr int notShown = -1;
  std::vector<Line> lines;
  for (size_t i = 0; i < param.extraScoreIds.size(); ++i) {
    const auto* row = ExploreDataBlo::GetExploreExtraScoreById(param.extraScoreIds[i]);
    if (!row) {
      Log::Error("Table ExploreExtraScore Not Found id:{}", param.extraScoreIds[i]);
    } else if (i < param.extraScoreValue.size()) {
      const int value = param.extraScoreValue[i];
      // The points are the score per unit times the count, widened before multiplying: a score of
      // 20 and a value of 4 give "+80". No state is given, so the line counts as Met.
      lines.push_back({Points(int64_t{row->score} * value), text::Format(row->resultDesc, value)});
    } else {
      lines.push_back({Points(row->score), std::string(row->descri), Unknown});
    }
  }
  // A value of 0 is still shown; just -1 leaves the line out.
  if (param.remainingHp != notShown)
    lines.push_back({Points(param.remainingHpScore), T("explore_remain_hp", param.remainingHp)});
  if (param.roundNum != notShown)
    lines.push_back({Points(param.roundNumScore), T("explore_round_num", param.roundNum)});
  return lines;
}

ExploreExtraConditionDetailPage::Parameter ExploreExtraConditionDetailPage::Sample() {
  return {.conditionIds = {4, 5},
          .conditionStates = {1, 0},
          .extraScoreIds = {11, 12},
          .extraScoreValue = {4, 2},
          .remainingHp = 62,
          .remainingHpScore = 310,
          .roundNum = 7,
          .roundNumScore = 150};
}

template ClassInfo& ClassInfo::Of<ExploreExtraConditionDetailItem>();
