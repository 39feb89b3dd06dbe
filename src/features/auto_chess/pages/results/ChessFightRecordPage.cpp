/*
 * Asks for the match's fight records on opening and builds a row per wave from the reply. A new
 * reply replaces all rows, and Build spreads the work over frames. The page closes itself when the
 * battle switches.
 */
#include "features/auto_chess/pages/results/ChessFightRecordPage.h"

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "ui/scrolling/ShowArrows.h"

static PageClass<ChessFightRecordPage> chessFightRecordPageEntry{"ChessFightRecordPage", PopUp};

void ChessFightRecordPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_AUTOCHESS_SWITCH_BATTLE, [this] { Close(); });
  On(&ChessFightRecordPage::OnRecords);
  mTitle = T("Chess_FightRecord");
  mNoneDec = T("ACFightRecordNoneDec");
  for (auto* hint : {&mNoneDecObj, &mUpArrowObj, &mDownArrowObj}) hint->SetActive(false);
  AutoChessManager::SendCSAutoChessGetFightRecords();
}

void ChessFightRecordPage::OnRecords(const msg::SCAutoChessGetFightRecords& reply) {
  // The old build must stop before its rows are destroyed, or it would go on adding waves of the
  // previous reply.
  building.Stop();
  for (const auto& wave : waves) {
    if (wave) Destroy(&wave->node);
  }
  waves.clear();
  mNoneDecObj.SetActive(reply.records.empty());
  Records records = reply.records;
  // Nulls are dropped before the sort reads the wave numbers, and waves without fights get no row.
  std::erase_if(records, [](const auto& wave) { return !wave || wave->autoChessFightRecordInfos.empty(); });
  std::ranges::stable_sort(records, std::greater(), [](const auto& wave) { return +wave->wave; });
  building = Run(Build(std::move(records)));
}

// The records are taken by value because the routine outlives the handler that started it.
Routine ChessFightRecordPage::Build(Records records) {
  // At least one, since a setting of zero would make the remainder below divide by zero.
  const auto atOnce = static_cast<size_t>(std::max(+OnceLoadNum, 1));
  for (size_t i = 0; i < records.size(); ++i) {
    // With the default of 5, rows 0 to 4 come at once, and a frame passes before row 5 and again
    // before row 10.
    if (i > 0 && i % atOnce == 0) co_await NextFrame();
    auto& wave = mFightRecordWaveObj.Copy();
    wave.Init(*records[i]);
    waves.emplace_back(wave);
  }
}

void ChessFightRecordPage::OnValueChanged(Vec2) {
  ShowArrows(*mScrollRect, Axis::Vertical, *mDownArrowObj, *mUpArrowObj);
}
