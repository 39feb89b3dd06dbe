/*
 * Plays back what a match did to the player's score. DoOpen takes the change from the cache, shows
 * the standing before the match and starts RunScore, which cuts the change into stretches and runs
 * a GradeScoreSlider over them in turn. The slider reports to OnSliderUpdate, which moves the
 * numbers and the ring, and to OnSliderEnd, which shows the grade reached. The ring belongs to an
 * effect that may arrive later, so ringFill keeps the share until then. Closing goes on to the
 * result list.
 */
#include "features/auto_chess/pages/ranks/AutoChessDuanPage.h"

#include "data/player/PlayerData.h"
#include "engine/looks/Renderer.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/panels/SampleBoard.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "local_servers/state/Things.h"
#include "queries/AutoChessBlo.h"

static PageClass<AutoChessDuanPage> autoChessDuanPageEntry{"AutoChessDuanPage", PopUp};

// Both ends belong to the grade: 1300 to 1359 makes 60.
static int SpanOf(const TableAutoChessGrade& grade) { return grade.maxScore - grade.minScore + 1; }
static bool IsHighestGrade(int grade) { return grade == AutoChessBlo::GetMaxGradeLevel(); }

void AutoChessDuanPage::DoOpen() {
  QXPage::DoOpen();
  data = AutoChessManager::Ins().cacheData.overScoreData;
  if (!data) return Close();
  const auto own = std::ranges::find_if(data->reportInfos,
                                        [](const auto& report) { return report && report->playerId == Me().playerId; });
  title = AutoChessBlo::GetPlayerRankTitle(own == data->reportInfos.end() ? 1 : +(*own)->rank);
  const auto* before = AutoChessBlo::GetGradeById(data->beforeGrade);
  // Both grades must be known before anything plays: the first is drawn at once, and Stretches has
  // nothing to run without the two.
  if (!before || !AutoChessBlo::GetGradeById(data->afterGrade)) return Close();
  effect = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::UI_150_zizhouqi_quan, effectRoot,
                                                               {this, &AutoChessDuanPage::TakeRing});
  ShowStart(*before);
  Run(RunScore());
}

void AutoChessDuanPage::DoClose(bool immediately) {
  for (auto* played : {&effect, &duanEffect}) {
    // The member is emptied before Clear, so a second close finds nothing left to clear.
    if (const auto ended = std::exchange(*played, nullptr)) ended->Clear();
  }
  QXPage::DoClose(immediately);
  if (auto* field = FieldRootRenderer::Ins()) field->OpenResultListPage();
}

void AutoChessDuanPage::ShowStart(const TableAutoChessGrade& before) {
  const int position = data->beforeScore - before.minScore;
  SetGradeInfo(before, position, SpanOf(before));
  // SetGradeInfo has chosen between the two roots by the grade after the match. The start needs
  // the grade before it, so this has to follow that call.
  const bool isHighest = IsHighestGrade(data->beforeGrade);
  MaxRoot.SetActive(isHighest);
  NormalRoot.SetActive(!isHighest);
  maxText = fmt::format("+{}", isHighest ? position : 0);  // who reaches the highest grade begins there at 0
  // Replaces the text with a slash that SetGradeInfo wrote, as the highest grade is not measured
  // against an end.
  if (isHighest) curExp = position;
}

void AutoChessDuanPage::SetGradeInfo(const TableAutoChessGrade& grade, int position, int span) {
  const bool endsHighest = IsHighestGrade(data->afterGrade);
  MaxRoot.SetActive(endsHighest);
  NormalRoot.SetActive(!endsHighest);
  gradImage = grade.gradeIcon;
  gradTitleImage = grade.gradeTextIcon;
  subGrade = grade.subGradeType;
  const int change = data->changeScore;
  // The format is chosen while running, so fmt::runtime is needed. A loss brings its own minus
  // sign, and a change of 0 is shown without a plus.
  rangExp = fmt::format(fmt::runtime(change >= 1 ? "+{}" : "<color=#ff2a00>{}</color>"), change);
  ShowPosition(position, span);
  FillRing(IsHighestGrade(grade.grade) ? 1 : Ratio(position, span));
}

void AutoChessDuanPage::ShowPosition(int position, int span) {
  curExp = fmt::format("{}<color=white>/{}</color>", position, span);
}

// The effect comes a moment after the page.
void AutoChessDuanPage::TakeRing(Node* played) {
  ring = played ? played->GetBelow<Renderer>(true) : nullptr;  // a talk may hide it
  FillRing(ringFill);
}

void AutoChessDuanPage::FillRing(float share) {
  // Kept even while there is no ring, so that TakeRing can bring it up to date.
  bar = ringFill = share;
  if (ring && ring->Material()) ring->Material()->SetNumber("_kongzhi", share);
}

// Each lies within one grade: to its end and on from the beginning of the next, or down and on from the top.
std::deque<SliderData> AutoChessDuanPage::Stretches(const msg::SCAutoChessScoreChange& change) {
  const auto* before = AutoChessBlo::GetGradeById(change.beforeGrade);
  const auto* after = AutoChessBlo::GetGradeById(change.afterGrade);
  if (!before || !after) return {};
  // If the old grade runs from 1300 to 1359 and the next begins at 1360, going from 1344 to 1376
  // gives a start of 44 and an end of 16. The stretches are then 44 to 60 and 0 to 16.
  const int start = change.beforeScore - before->minScore, end = change.afterScore - after->minScore;
  const bool rises = change.beforeGrade < change.afterGrade;
  const auto stretch = [&](int from, int to, const TableAutoChessGrade& grade) {
    // The speed shrinks as the change grows, about 0.047 for 32, and takes the sign of the change.
    // A change of 0 is set apart, as it can't be divided by.
    return SliderData{.startExp = from,
                      .endExp = to,
                      .backExp = SpanOf(grade),
                      .isMax = IsHighestGrade(grade.grade),
                      .sliderSpeed = change.changeScore == 0 ? 0 : 1.5f / float(change.changeScore),
                      .isUpOrDown = rises,
                      .endNextrade = after};
  };
  if (change.beforeGrade == change.afterGrade) return {stretch(start, end, *after)};
  // There are two stretches at most. A jump over several grades runs through the first and the
  // last and leaves out those between.
  return {stretch(start, rises ? SpanOf(*before) : 0, *before), stretch(rises ? 0 : SpanOf(*after), end, *after)};
}

Routine AutoChessDuanPage::RunScore() {
  // Waits for the ring so that it is seen filling from the start, but goes on without it when
  // there is no effect or it has ended.
  co_await Until{[this] { return ring || !effect || effect->IsOver(); }};
  UtilityHelper::PlayUIAudio("AC_addRankExp");
  for (auto stretches = Stretches(*data); !stretches.empty();) {
    GradeScoreSlider score;
    score.InitSlider(stretches.front(), {this, &AutoChessDuanPage::OnSliderUpdate},
                     {this, &AutoChessDuanPage::OnSliderEnd});
    // Taken out before the run, so that an empty queue below means that this was the last stretch.
    stretches.pop_front();
    while (!score.IsFinished()) {
      co_await NextFrame();
      score.TickSlider();
    }
    // More to come means that a grade has just been left, which has an effect of its own.
    if (!stretches.empty()) {
      duanEffect = CommonEffectManager::Instance().PlayEffectImmediate(
          CommonEffectResId::AC_UI_UI_150_zizhouqi_quanbaoJiang, duanWeiRoot);
    }
    co_await Seconds(delateDuanChangeEffectTime_0);
    // The grade's pictures change with this tick and not when the numbers stop, which leaves the
    // effect the delay above to play in.
    score.TickSlider();  // tells of its end
    if (!stretches.empty()) co_await Seconds(delateEffectTime_1);
  }
}

void AutoChessDuanPage::OnSliderUpdate(float ratio, int value, int backExp, bool isMax) {
  // The highest grade has no end to fill towards, so its ring stays full and its points are shown
  // with a plus.
  FillRing(isMax ? 1 : ratio);
  if (isMax) {
    maxText = fmt::format("+{}", value);
  } else {
    ShowPosition(value, backExp);
  }
}

void AutoChessDuanPage::OnSliderEnd(const TableAutoChessGrade* reached, int value, int backExp) {
  if (reached) SetGradeInfo(*reached, value, backExp);
}

// The match took the player into the next grade, and two captains play on.
void AutoChessDuanPage::Sample() {
  LaySampleBoard();
  auto& match = AutoChessManager::Ins().cacheData;
  msg::SCAutoChessScoreChange change{
      .beforeGrade = 8, .beforeScore = 1344, .afterGrade = 9, .afterScore = 1376, .changeScore = 32};
  for (int place = 1; const auto& player : match.GetAllPlayerList()) {
    // Place 1 gets wave 13, an endTime of 1410000 and 80 coins; place 8 gets wave 6, 780000 and
    // 10. From the seventh on the rank is 0.
    change.reportInfos.push_back(
        msg::AutoChessPlayerReportInfo{.playerId = player->guid,
                                       .rank = place <= 6 ? place : 0,
                                       .waveNum = 14 - place,
                                       .endTime = (1500 - 90 * place) * 1000,
                                       .rewards = {sample::Money(msg::ItemBaseType::AUTO_CHESS_COIN, 90 - 10 * place)},
                                       .rewardRate = player->IsSeeSelf() ? 20 : 0});
    ++place;
  }
  match.overScoreData = change;
}
