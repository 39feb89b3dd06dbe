/*
 * Plays a ladder of reward steps and celebrates those gained since the player last looked. DoOpen
 * starts RefreshPage, which asks for the progress if it is unknown, builds the rows and hands over
 * to AutoGetReward. That routine raises gotBarId step by step up to s_LastBarID - 1; the attribute
 * sums and the gained look of the rows both follow from gotBarId. SkipAnim restarts it just before
 * the last step, and both the normal end and DoClose go through Finish, which lets s_CurBarID
 * catch up.
 */
#include "features/collections/review/PokedexPrizePage.h"

#include "base/Cells.h"
#include "base/OrderedMap.h"
#include "features/collections/catalogue/QXDexData.h"
#include "features/collections/Events.h"
#include "queries/TableQxDexActiveValueRewardBlo.h"

static PageClass<PokedexPrizePage> pokedexPrizePageEntry{"PokedexPrizePage", PopUp};
static Class<PrizePrefab> prizePrefabEntry{"PrizePrefab"};

static QXDexData& Progress() { return QXDexData::Instance(); }
static auto Ladder() {
  return TableQxDexActiveValueRewardBlo::GetAllRewardByType(static_cast<int>(Progress().s_CurContentType));
}

void PrizePrefab::SetData(const TableQxDexActiveValueReward& row, bool isGained) {
  stage = row.stage;
  chapterValue = fmt::format("{}{}", row.activeNum, T("valuePoint"));
  std::vector<std::string> gifts;
  for (const auto& [name, amount] : Cells<std::string_view, std::string_view>(row.buff))
    gifts.push_back(fmt::format("{} +{}", name, amount));
  if (!row.desc.empty()) gifts.emplace_back(row.desc);
  // The gifts are complete texts by now, so SetDesc takes them rather than setData, which would
  // add another plus.
  lines.Show(gifts, [](prizedesPrefab& line, const std::string& gift) { line.SetDesc(gift); });
  RefreshData(isGained);
}

void PrizePrefab::RefreshData(bool isGained) {
  getReward->SetActive(isGained);
  notGetReward->SetActive(!isGained);
  getEff->SetActive(false);
  sweepEff->SetActive(false);
}

Routine PrizePrefab::PlayEff() {
  sweepEff->SetActive(true);
  co_await Seconds(1);
  sweepEff->SetActive(false);
  notGetReward->SetActive(false);
  getEff->SetActive(true);
  co_await Seconds(1.5f);
  RefreshData(true);
}

void PokedexPrizePage::Sample() {
  Progress().m_ActiveValueInfoDict[ContentType::CHARACTER] = {};
  Progress().s_CurContentType = ContentType::CHARACTER;
  // Both at 3 means that steps 1 and 2 show as gained and nothing is left to celebrate.
  Progress().s_CurBarID = Progress().s_LastBarID = 3;
}

void PokedexPrizePage::DoOpen() {
  QXPage::DoOpen();
  controlMask.SetActive(false);
  overview->SetActive(false);
  nothing->SetActive(false);
  titleText = T("QXDexRewardsOf", T(fmt::format("QXDexTab{}", static_cast<int>(Progress().s_CurContentType))));
  playing = Run(RefreshPage());
}

void PokedexPrizePage::ShowAttributeOverview() {
  OrderedMap<std::string, int64_t> sums;
  for (const auto* row : Ladder()) {
    // Stopping here needs the rows in ascending order of stage; a lower stage after a higher one
    // would be missing from the sums.
    if (row->stage > gotBarId) break;
    // Steps that give the same attribute are added into one line: +10 from one and +15 from
    // another show as +25.
    for (const auto& [name, amount] : Cells<std::string_view, int64_t>(row->buff)) sums[std::string(name)] += amount;
  }
  overview->SetActive(gotBarId > 0);
  attributeCount = std::to_string(gotBarId);
  attributeText.Show(
      sums, [](prizedesPrefab& line, const auto& sum) { line.setData(sum.first, std::to_string(sum.second)); });
}

// Not everybody who comes here has been to the catalogue. A long ladder takes several frames.
Routine PokedexPrizePage::RefreshPage() {
  constexpr int first = 24, more = 20;
  if (!Progress().IsKnown()) co_await Ask(msg::CSGetAllUnitAchievementInfos{});
  // s_CurBarID is one past the highest step that was shown as gained, so 0 and 1 both mean that
  // none was.
  gotBarId = std::max(0, Progress().s_CurBarID - 1);
  ShowAttributeOverview();
  const auto rows = Ladder();
  nothing->SetActive(rows.empty());
  for (const auto* row : rows) {
    prizes.emplace_back(prizeTemplate.Copy())->SetData(*row, row->stage <= gotBarId);
    const int count = static_cast<int>(prizes.size());
    // With 24 and 20 it pauses after 24, 44, 64 rows and so on.
    if (count >= first && (count - first) % more == 0) co_await NextFrame();
  }
  co_await NextFrame();
  co_await AutoGetReward();
}

Routine PokedexPrizePage::AutoGetReward() {
  // After a skip the hold of the stopped run is still there and is kept, so there is no gap
  // between the two runs.
  if (!hold) hold.emplace();
  controlMask.SetActive(gotBarId + 1 < Progress().s_LastBarID);
  // As a place counted from zero, gotBarId is the row after the last gained one, as long as stages
  // run 1, 2, 3. It equals the number of rows once all are gained, and then there is nowhere to
  // go.
  if (gotBarId < std::ssize(prizes)) co_await MoveTo(gotBarId);
  while (gotBarId + 1 < Progress().s_LastBarID) {
    const int stage = ++gotBarId;
    ShowAttributeOverview();
    const auto found = std::ranges::find(prizes, stage, [](const auto& prize) { return prize->Stage(); });
    // A stage without a row counts as gained all the same; gotBarId has already moved on, so the
    // loop still ends.
    if (found == prizes.end()) continue;
    co_await MoveTo(found - prizes.begin());
    co_await (*found)->PlayEff();
  }
  controlMask.SetActive(false);
  Finish();
}

// Until that one stands at the top.
Routine PokedexPrizePage::MoveTo(int64_t place) {
  constexpr double duration = 0.3;
  const float height = root->Content().Size().y, hidden = height - root->Viewport().Size().y;
  // Everything fits into the view, so there is nothing to scroll, and the division by hidden below
  // would fail.
  if (hidden <= 0) co_return;
  const float from = root->Position().y;
  // Position 1 is the top and 0 the bottom. With 10 rows in a content of 1000 and a view of 400,
  // hidden is 600: place 3 gives 1 - 300 / 600 = 0.5, while place 8 would fall below 0 and stops
  // at the bottom.
  const float goal = std::max(0.f, 1 - height * static_cast<float>(place) / static_cast<float>(prizes.size()) / hidden);
  const double start = TheClock().time;
  for (double passed = 0; passed < duration; passed = TheClock().time - start) {
    root->SetPosition(Axis::Vertical, std::lerp(from, goal, static_cast<float>(passed / duration)));
    co_await NextFrame();
  }
  root->SetPosition(Axis::Vertical, goal);
}

void PokedexPrizePage::SkipAnim() {
  // Leaves just the last step to celebrate: with s_LastBarID at 6, steps up to 4 turn gained at
  // once and step 5 still plays. A press while step 5 plays changes nothing.
  const int before = Progress().s_LastBarID - 2;
  if (gotBarId > before) return;
  // The old run has to stop before gotBarId changes, or two routines would raise it side by side.
  playing.Stop();
  gotBarId = before;
  ShowAttributeOverview();
  // This also switches off the effects that a stopped PlayEff has left on.
  for (const auto& prize : prizes) prize->RefreshData(prize->Stage() <= gotBarId);
  playing = Run(AutoGetReward());
}

// Runs at the end of the celebration and again on closing. Closing early therefore counts the
// remaining steps as shown.
void PokedexPrizePage::Finish() {
  hold.reset();
  Progress().s_CurBarID = Progress().s_LastBarID;
  EventManager::TriggerEvent(CommonEvent::ON_POKEDEX_PREVIEW_DATA_UPDATE);
}

void PokedexPrizePage::DoClose(bool immediately) {
  Finish();
  QXPage::DoClose(immediately);
}
