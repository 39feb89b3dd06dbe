/*
 * Keeps a card on the town page in step with a running search, on a ladder or in auto chess. Show
 * draws it when the component is enabled and after either of the two events, filling the texts and
 * the optional search. OnFrame turns that search into a clock and does nothing while it is empty.
 */
#include "features/pvp/ladder/LadderMatchProp.h"

#include "common/PageShortcuts.h"
#include "data/common/Times.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/pvp/Events.h"
#include "features/pvp/LadderManager.h"
#include "features/town/TownWidget.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

static Class<LadderMatchProp> ladderMatchPropEntry{"LadderMatchProp"};
static const TownWidget ladderMatchPropWidget{TownWidgetPlace::Match, "restobundle/Pages/TownPage/LadderMatchProp"};

std::optional<std::string> TimeOfMatch(int64_t since, int64_t longest) {
  const int64_t elapsed = ServerTimerTool::CurrentUTCJavaTime() - since;
  // Reaching the limit already counts as over. With a start at 10000 and a limit of 60000, the
  // last time shown is at 69999 and 70000 gives none.
  if (elapsed >= longest) return std::nullopt;
  return CommonMethod::HourClock(TimeSpan::FromMilliseconds(elapsed));
}

static bool IsChessMatching() {
  return AutoChessManager::Ins().cacheData.matchState == msg::AutoChessMatchState::MATCH;
}

void LadderMatchProp::OnEnable() {
  On(CommonEvent::ON_LADDER_REFRESH, &LadderMatchProp::Show);
  On(CommonEvent::ON_AUTOCHESS_MATCH_INFO_UPDATE, &LadderMatchProp::Show);
  Show();
}

void LadderMatchProp::Show() {
  // Forgets the old search first, so the clock stands still if neither source has one now.
  search.reset();
  // A ladder's search goes before one in auto chess if both are reported.
  if (const auto* zone = LadderManager::Instance().GetMatchInfo()) {
    ShowLadder(*zone);
  } else if (IsChessMatching()) {
    ShowAutoChess();
  }
}

void LadderMatchProp::ShowLadder(const LadderZoneInfo& zone) {
  const auto type = static_cast<LadderType>(zone.areaType);
  titleText = T(type == LadderType::PRACTICE   ? "NewLadderPracticeMatchTitle"
                : type == LadderType::PINNACLE ? "NewLadderPinnacleMatchTitle"
                                               : "LadderMatchTitle1");
  scoreDescText = T("LadderMatch_Score");
  scoreText = zone.playerInfo.integral;
  search = {zone.playerInfo.startMatchTime, zone.matchWaitTime};
}

void LadderMatchProp::ShowAutoChess() {
  const auto& match = AutoChessManager::Ins().cacheData;
  titleText = T("AutoChess_Matching_Title");
  scoreDescText = T("AutoChess_Level_Desc");
  // A grade below 1 is looked up as 1, and a grade without a row gives an empty text.
  scoreText =
      std::string(FieldOr(AutoChessBlo::GetGradeById(std::max(match.grade, 1)), &TableAutoChessGrade::gradeName, ""));
  // The table's limit is in seconds and Search counts milliseconds, so 60 becomes 60000. Widening
  // before the product keeps it from overflowing an int.
  search = {match.startMatchServerUTCTime, int64_t{TableConfig::autoChessMatchingTimeoutHint} * 1000};
}

void LadderMatchProp::OnFrame() {
  if (!search) return;
  const auto elapsed = TimeOfMatch(search->since, search->longest);
  matchText = elapsed.value_or(T("No_Opponent"));
  // The message that there is no opponent stays on the card until the next event, since OnFrame
  // now leaves early.
  if (!elapsed) search.reset();
}

void LadderMatchProp::OpenLadderPage() {
  // Looks at the ladders first, as Show does, so the tap leads to the search on the card.
  if (LadderManager::Instance().IsExistenceMatchState()) return CommonMethod::OpenLadderPage();
  if (IsChessMatching()) OpenPage("AutoChessModePage");
}
