/*
 * Runs one mission's page from opening to sending off, and leaves messages and conditions to the
 * derived classes. DoOpen shows the mission and asks for heroes unless the page only displays. A
 * press on a seat opens the picker, whose crew returns through OnSelectedHeros, fills the seats
 * and has its conditions checked. StartMission sends that crew, and the derived class calls
 * ShowStarted once the server has replied.
 */
#include "features/expeditions/missions/MissionPage.h"

#include "battle/results/PopIn.h"
#include "features/expeditions/ExpeditionPage.h"
#include "ui/GlobalLazyMessageManager.h"

static void LazyTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

static std::vector<int64_t> GuidsOf(const MissionPage::Crew& crew) {
  std::vector<int64_t> guids;
  for (const auto& hero : crew) guids.push_back(hero->heroGuid);
  return guids;
}

void MissionPage::DoOpen() {
  using enum msg::NewExpeditionState;
  QXPage::DoOpen();
  param = Param<Parameter>();
  if (!param.mission) return Close();
  // Clears what an earlier mission left, so that its crew cannot be sent on this one.
  allHeros.clear();
  _selectHeros.clear();
  pannel->Close();

  const int state = param.mission->state;
  const bool isTaken = state == DOING || state == FINISH || param.displayOnly;
  battleIcon.SetActive(isTaken);
  fightBtn.SetActive(!isTaken);
  inFightText.SetActive(state == DOING);
  ShowMission(expedition.factsOf(param.mission->missionId).value_or(Expedition::Facts()));
  if (!param.displayOnly) AskHeroes();
}

// The crew may have grown elsewhere, and meet more.
void MissionPage::DoReturn() {
  const auto chosen = GuidsOf(_selectHeros);
  // After a start from this page displayOnly is set while the crew is still in _selectHeros, so
  // the chosen heroes go before the mission's own heroGuids.
  ShowSeats(chosen.empty() && param.displayOnly ? param.mission->heroGuids : chosen);
  if (!chosen.empty() && !param.displayOnly) AskConditions(chosen);
  pannel->Refresh();
}

void MissionPage::ShowMission(const Expedition::Facts& facts) {
  slots = facts.slots;
  grade = std::string(Expedition::GradeName(facts.grade));
  taskName = std::string(facts.name);
  taskTimes = facts.minutes > 0 ? T("Minute", facts.minutes) : "";
  rewards = expedition.RewardsOf(*param.mission);
  ShowConditions();
  ShowSeats(param.displayOnly ? param.mission->heroGuids : std::vector<int64_t>());
}

void MissionPage::ShowSeats(const std::vector<int64_t>& heroGuids) {
  // Draws a seat for each slot, taken or empty; guids beyond the slots are not shown.
  fightHeros.Show(std::views::iota(0, std::max(slots, 0)), [&](ExpeditionFightHeroCell& seat, int place) {
    const int64_t* guid = At(heroGuids, place);
    if (guid) {
      seat.SetData(*guid);
    } else {
      seat.LoadNull();
    }
  });
}

// Choosing heroes.

void MissionPage::OnClickChooseHero() {
  if (param.displayOnly) return;
  const auto limits = expedition.limitsAt(param.level);
  // Either limit alone stops the choice: with atOnce 3, a third mission under way is enough,
  // however few were taken today. Unknown limits stop nothing.
  if (limits && (param.doingMissionNum >= limits->atOnce || param.todayAcceptNum >= limits->aDay))
    return LazyTip("Accept_Over");
  const Crew free = All(allHeros, &msg::NewExpeditionHero::isOnFight, 0);
  pannel->OpenSelectPannel(free, _selectHeros, slots, expedition.selectorsFor, {this, &MissionPage::OnSelectedHeros});
}

void MissionPage::OnSelectedHeros(const Crew& chosen) {
  ShowHeroes(chosen);
  AskConditions(GuidsOf(chosen));
}

void MissionPage::ShowHeroes(const Crew& chosen) {
  _selectHeros = chosen;
  ShowSeats(GuidsOf(chosen));
}

// Sending them off.

void MissionPage::StartMission() {
  if (_selectHeros.empty()) return LazyTip("ExpeditionHero");
  AskStart(GuidsOf(_selectHeros));
}

void MissionPage::ShowStarted() {
  // From now on seats ignore presses, and DoReturn no longer asks about conditions.
  param.displayOnly = true;
  if (auto* list = dynamic_cast<ExpeditionPage*>(PageManager::Instance().FindPage(expedition.page))) list->ShowAgain();
  battleIcon.SetActive(false);
  fightBtn.SetActive(false);
  inFightText.SetActive(true);
  StampIn(*inFightText);
  Run(CloseSoon());
}

Routine MissionPage::CloseSoon() {
  co_await Seconds(1);
  Close();
}
