/*
 * Shows the heroes who defend the player in the arena. Opening the page first frees the places,
 * then a routine asks the server for the arena formation and fills them from AreanDefensiveData
 * once the answer is in.
 */
#include "features/pvp/arena/AreanDefensivePage.h"

#include "battle/replays/FightReplayManager.h"
#include "data/heroes/HeroData.h"
#include "features/pvp/AreanDefensiveData.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableSailorModelBlo.h"

static Class<FormationHeroCell> formationHeroCellEntry{"FormationHeroCell"};
static PageClass<AreanDefensivePage> areanDefensivePageEntry{"AreanDefensivePage"};

void FormationHeroCell::InitData(const std::shared_ptr<HeroData>& hero) {
  Add.SetActive(!hero);
  heroInfo.SetActive(hero != nullptr);
  model.SetActive(hero != nullptr);
  // The old model goes before the hero is looked at, so a free place, or a hero whose model has no
  // row, doesn't keep the one shown before.
  model->ClearModel();
  if (!hero) return;
  heroName = std::string(TableHeroBlo::GetHeroName(hero->heroId));
  heroLevel = T("Level_Num", hero->level);
  const auto* row = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(hero->heroId, hero->GetFashionId());
  if (row) model->SetModel(row->ModelRes, "_town", "UI");
}

void AreanDefensivePage::DoOpen() {
  QXPage::DoOpen();
  for (const auto& cell : modelCell) cell->InitData(nullptr);
  Run(InitFormation());
}

void AreanDefensivePage::DoClose(bool immediately) {
  // The routine is stopped first, or a late answer could put models back into cells that have just
  // been cleared.
  StopAll();
  for (const auto& cell : modelCell) cell->Clear();
  QXPage::DoClose(immediately);
}

Routine AreanDefensivePage::InitFormation() {
  co_await Ask(msg::CSGetCommonFormation{.formationType = {msg::CommonFormationType::ARENA_FORMATION}});
  const auto heroes = AreanDefensiveData::Instance().GetAllBattleHeros();
  // With three heroes and five cells, cells 0 to 2 are filled and the other two stay free, as
  // DoOpen left them.
  for (size_t i = 0; i < std::min(heroes.size(), modelCell.size()); ++i) modelCell[i].InitData(heroes[i]);
}

void AreanDefensivePage::OpenChallengeRecord() { FightReplayManager::Instance().RequestArenaPvpRecords(); }
