/*
 * Reveals a list of gains one by one and lets the player confirm at the end. OnGetRewardList shows
 * the title effect for a second, then adds a cell every 0.2 seconds: whole numbers first, then
 * percentages, then the single extra gain. The confirm button stays hidden until the list is
 * through. DoClose also passes on a chapter celebration that was left waiting in
 * PokedexReviewData.
 */
#include "features/collections/review/PokedexPropGetPage.h"

#include "features/collections/Events.h"
#include "features/collections/review/PokedexReviewData.h"

static PageClass<PokedexPropGetPage> pokedexPropGetPageEntry{"PokedexPropGetPage", PopUp};
static Class<PokedexPropGetCell> pokedexPropGetCellEntry{"PokedexPropGetCell"};

void PokedexPropGetCell::SetData(const std::string& propName, const std::string& propNum) {
  propNameTxt = propName;
  propNumTxt = "+" + propNum;
}

PokedexPropGetPage::Parameter PokedexPropGetPage::Sample() {
  return {
      .integers = {{"Attack", 40}, {"Health", 300}}, .percents = {{"Defence", 0.05}}, .textId = "ActivateSuccesfully"};
}

void PokedexPropGetPage::DoOpen() {
  QXPage::DoOpen();
  btnObj.SetActive(false);
  titleTeXiao->SetActive(false);
  Run(OnGetRewardList());
}

Routine PokedexPropGetPage::OnGetRewardList() {
  constexpr Seconds pause{0.2f};
  // Held by value in the routine, as the loops below suspend while they walk through it.
  const auto param = Param<Parameter>();
  if (!param.textId.empty()) textKit = T(param.textId);
  titleTeXiao->SetActive(true);
  co_await Seconds(1);
  for (const auto& [name, gain] : param.integers) {
    cellPrefab.Copy().SetData(name, std::to_string(gain));
    co_await pause;
  }
  for (const auto& [name, share] : param.percents) {
    // Shares are fractions: 0.05 becomes 5%, and SetData puts the plus before it. Decimals are
    // rounded away.
    cellPrefab.Copy().SetData(name, fmt::format("{:.0f}%", share * 100));
    co_await pause;
  }
  // An empty name means that there is no extra gain, whatever otherValue holds.
  if (!param.otherName.empty()) {
    cellPrefab.Copy().SetData(param.otherName, std::to_string(param.otherValue));
    co_await pause;
  }
  btnObj.SetActive(true);
}

void PokedexPropGetPage::OnClickConfirm() { Close(); }

// Whoever opened it may have left it to this page to celebrate the chapter.
void PokedexPropGetPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  auto& data = PokedexReviewData::Instance();
  // The flag is cleared before the event goes out, so one request leads to one celebration even if
  // the page closes again during it.
  if (std::exchange(data.isActiveChapter, false))
    EventManager::TriggerEvent(CommonEvent::ON_ACTIVE_CHAPTER, data.activeChapterId);
}
