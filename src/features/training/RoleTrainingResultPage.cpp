/*
 * Shows what one request for all kinds of training has brought, a row for each kind. DoOpen names
 * the track once and passes each result to its row, which shows either the levels before and after
 * or the reason for the refusal. A state that is neither success nor a listed reason leaves both
 * hidden.
 */
#include "features/training/RoleTrainingResultPage.h"

static Class<TrainResultRow> trainResultRowEntry{"TrainResultRow"};
static PageClass<RoleTrainingResultPage> roleTrainingResultPageEntry{"RoleTrainingResultPage", PopUp};

using enum msg::NewHeroTrainOneKeyState;

RoleTrainingResultPageParam RoleTrainingResultPage::Sample() {
  using Result = msg::NewHeroTrainOneKeyResult;
  // One success and two refusals, so both looks of a row can be seen.
  return {
      .results = {Result{
                      .oldLevel = 2, .oldProgress = 3, .newLevel = 4, .newProgress = 1, .state = TRAIN_STATE_SUCCESS},
                  Result{.state = TRAIN_STATE_NOITEM}, Result{.state = TRAIN_STATE_MAXpROGRESS}},
      .maxProgress = 5};
}

void RoleTrainingResultPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<RoleTrainingResultPageParam>();
  const std::string track = T(param.pageType != 0 ? "NewHeroTrain_SpringTxt" : "NewHeroTrain_StrengthenTxt");
  rows.Show(param.results, [&](TrainResultRow& row, const auto& result, int kind) {
    // The position in the list decides the kind, so a null result is shown as an empty one instead
    // of being left out, which would shift the titles.
    row.Show(kind, track, result ? *result : msg::NewHeroTrainOneKeyResult{}, param.maxProgress);
  });
}

void TrainResultRow::Show(int kind, const std::string& track, const msg::NewHeroTrainOneKeyResult& result,
                          int maxProgress) {
  static constexpr const char* titles[] = {"NewHeroTrain_AttackTrain", "NewHeroTrain_HPTrain",
                                           "NewHeroTrain_DefenceTrain"};
  static constexpr std::pair<int, const char*> reasons[] = {{TRAIN_STATE_NOITEM, "NewHeroTrain_Lack"},
                                                            {TRAIN_STATE_NOLEVEL, "NewHeroTrain_TooYoung"},
                                                            {TRAIN_STATE_MAXpROGRESS, "NewHeroTrain_Full"}};
  // kind is used as an index, so it has to be 0 to 2.
  title = T(titles[kind], track);
  const int state = result.state;
  const bool isTrained = state == TRAIN_STATE_SUCCESS;
  const auto why = std::ranges::find(reasons, state, &std::pair<int, const char*>::first);
  trained.SetActive(isTrained);
  reason.SetActive(!isTrained && why != std::end(reasons));
  // Without a match, why is the end of the table and must not be read.
  if (why != std::end(reasons)) reason = T(why->second);
  if (isTrained) ShowLevels(result, maxProgress);
}

// A level that has just been filled is told as such, not as the next one at its start.
void TrainResultRow::ShowLevels(const msg::NewHeroTrainOneKeyResult& result, int maxProgress) {
  // Four significant digits without trailing zeros: 1 of 3 gives 33.33, and 1 of 5 gives 20.
  const auto part = [=](int progress) { return fmt::format("{:.4g}", Ratio(progress, maxProgress) * 100); };
  const int oldLevel = result.oldLevel, newLevel = result.newLevel;
  // Arriving at level 3 with progress 0 is shown as level 2 at 100. Level 1 has no level before it
  // and stays as it is.
  const bool isJustFull = result.newProgress == 0 && newLevel >= 2;
  leftLevel = T("NewHeroTrain_ResultLevel", oldLevel);
  leftProgress = T("NewHeroTrain_ResultProgress", part(result.oldProgress));
  rightLevel = T("NewHeroTrain_ResultLevel", newLevel - (isJustFull ? 1 : 0));
  rightProgress = T("NewHeroTrain_ResultProgress", isJustFull ? "100" : part(result.newProgress));
}
