/*
 * Shows the two sides of the coming fight and counts down to it. Show fills in both heroes and
 * sets the end time, OnFrame compares it with the unscaled clock, and the handler runs when it is
 * reached; the button asks the server to start sooner.
 */
#include "features/idle_sailing/page/KRAPKContent.h"

#include "base/Clock.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "queries/KraPlaceHangUpBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

void KRAPKHero::SetData(const msg::KraPlaceBattleDisplayInfo& info, const std::string& name) {
  nameTxt = name;
  fightPowerTxt = text::Of(int64_t{info.fightPower});
  hpSlider = 1;
  ShowFace(*heroIcon, info.icon);
}

void KRAPKContent::Show(float seconds, Callback<void()> whenTimeIsUp) {
  UpdatePage();
  end = TheClock().unscaledTime + seconds;
  timeOutHandler = std::move(whenTimeIsUp);
  node.SetActive(true);
}

void KRAPKContent::UpdatePage() {
  const auto& data = KRAHangUpDataManager::Instance();
  // Entry 0 is the player's side and entry 1 the opponent; with fewer, the heroes stay as they
  // were.
  if (data.displayInfos.size() < 2) return;
  const auto& own = *data.displayInfos[0];
  const auto& other = *data.displayInfos[1];
  const auto* chapter = KraPlaceHangUpBlo::GetTableKraPlaceChapterById(data.chapterId);
  left->SetData(own, own.nickName);
  right->SetData(other,
                 std::string(FieldOr(chapter, &TableKraPlaceChapter::chapterName, {})) + std::string(other.nickName));
}

void KRAPKContent::OnFrame() {
  if (!end) return;
  const double left = *end - TheClock().unscaledTime;
  btnTxt = T("SeaHangBeginBattle", static_cast<int>(std::max(left, 0.0)));
  if (left > 0) return;
  // Cleared before the call, so the handler runs once per Show and may itself set a new end.
  end.reset();
  timeOutHandler();
}

void KRAPKContent::StartBattleImmediately() { Ask(msg::CSKraPlaceStartBattle{.confirm = true}); }
