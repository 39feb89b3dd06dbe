/*
 * Lets the player fill a raid formation under the raid's conditions: fixed NPCs, required heroes,
 * barred heroes and a limit on the number. It works on a clone, places the NPCs and required
 * heroes first, then lists the player's heroes, whose clicks place or remove them. Each change
 * ends in Show, which brings the marks, the slots, the stored parameters and the remaining count
 * into line. The fight button checks the required heroes and enters the raid, after a plot if one
 * is waiting.
 */
#include "features/formations/others/FormationConditionOperatePage.h"

#include "data/player/PlayerRoleData.h"
#include "features/tasks/TaskLogic.h"
#include "protocol/raid.h"
#include "queries/TableHeroBlo.h"
#include "startup/loading/Curtain.h"
#include "story/PlotManager.h"

static PageClass<FormationConditionOperatePage> formationConditionOperatePageEntry{"FormationConditionOperatePage"};

void FormationConditionOperatePage::DoOpen() {
  // The conditions are copied before the base opens the page, since the overrides that it may call
  // read them.
  conditionData = Param<Parameter>().conditionData;
  adjustPanel->ShowAddPopupBtn(false);
  heroLeftTabTree->onTabClick = {this, &FormationConditionOperatePage::OnHeroCellClick};
  FormationOperatePageBase::DoOpen();
}

void FormationConditionOperatePage::DoReturn() {
  // The new list has no one marked as placed, so Show must follow to set the marks.
  ListHeroes();
  Show();
}

// A copy: the raid's heroes are not for the player's own formation.
FormationConditionOperatePage::Formation FormationConditionOperatePage::FormationToShow() {
  const auto given = Param<Parameter>().formationData;
  return given ? given->Clone() : nullptr;
}

void FormationConditionOperatePage::ShowFirstTab() {
  content = conditionData.content.empty() ? "" : T(conditionData.content);
  // Placing comes before Show, which takes the marks and the remaining count from the formation.
  PlaceHeroes();
  ListHeroes();
  SelectPageTabType(LeftTabType::Hero, 0);
  Show();
}

ILeftTabTree* FormationConditionOperatePage::GetLeftTabTree(LeftTabType type) {
  return type == LeftTabType::Hero ? heroLeftTabTree.Get() : nullptr;
}

void FormationConditionOperatePage::Show() {
  for (HeroCellData& hero : heroLeftTabTree->heroes) hero.isOn = curFormation->GetHeroByHeroId(hero.heroId) != nullptr;
  heroLeftTabTree->Refresh();
  FormationUpdate(curFormation);
  SetParams(Parameter{curFormation, conditionData});  // the page comes back with whoever was placed
  // With a limit of 4 and two heroes placed, 2 are left; the count stops at 0.
  leftHeroNum = T("RaidCondition_Left", std::max(conditionData.heroCount - curFormation->GetBattleHeroCount(), 0));
}

// Who can come.

bool FormationConditionOperatePage::GetIsForceHero(int heroId) const {
  // NPCs count as required too, so TakeOff refuses them as well.
  return std::ranges::count(conditionData.heros, heroId) > 0 ||
         Find(conditionData.raidNpcDatas, &RaidNpcData::heroId, heroId);
}

std::vector<int> FormationConditionOperatePage::NpcPositions() const {
  return Each(conditionData.raidNpcDatas, &RaidNpcData::heroPos);
}

void FormationConditionOperatePage::ListHeroes() {
  auto& heroes = heroLeftTabTree->heroes;
  heroes.clear();
  for (const auto& hero : Role().GetAllHaveHerosDatas()) {
    heroes.push_back({.heroId = hero->heroId,
                      .fashionId = hero->GetFashionId(),
                      .level = hero->level,
                      .starNum = hero->star,
                      .isUnUsebale = std::ranges::count(conditionData.unHeros, hero->heroId) > 0,
                      .isForcebale = GetIsForceHero(hero->heroId)});
  }
  // Higher quality comes first, then higher level: quality 5 at level 10 stands before quality 4
  // at level 90. Equal heroes keep the order they had, and a hero without a table row counts as
  // quality 0.
  std::ranges::stable_sort(heroes, std::greater(), [](const HeroCellData& hero) {
    return std::pair(FieldOr(TableHeroBlo::GetTableHero(hero.heroId), &TableHero::quality, 0), hero.level);
  });
}

static BattleSlot FreeSlot(const FormationData& formation) {
  // The result is empty when every slot is taken, so callers must check it.
  return Find(formation.battleHeros, [](const BattleHeroData& slot) { return !slot.battleHero; });
}

void FormationConditionOperatePage::PlaceHeroes() {
  // NPCs go first because their positions are fixed, while required heroes take whatever is left.
  // An NPC whose position does not exist is passed over.
  for (const auto& npc : conditionData.raidNpcDatas) {
    const auto slot = curFormation->GetHeroByBattlePos(npc.heroPos);
    if (!slot) continue;
    slot->SetBattleHero(Role().GetHeroData(npc.heroId));
    slot->isDragable = false;
  }
  for (const int heroId : conditionData.heros) {
    std::shared_ptr<HeroData> hero;
    const auto slot = FreeSlot(*curFormation);
    // The free slot is looked up again for each hero, as the one before may have taken it. Heroes
    // already placed are skipped, which matters when the page comes back with a formation that was
    // filled earlier.
    if (slot && !curFormation->GetHeroByHeroId(heroId) && Role().CantianHero(heroId, hero)) slot->SetBattleHero(hero);
  }
  // If NPCs make up the whole number, such as 4 of 4, no slot can be dragged. With 1 of 4 only
  // that NPC's slot is locked.
  const bool isAllGiven = std::ssize(conditionData.raidNpcDatas) == conditionData.heroCount;
  if (!isAllGiven) return;
  for (const auto& slot : curFormation->battleHeros) slot->isDragable = false;
}

// What the player does.

void FormationConditionOperatePage::OnHeroCellClick(int heroId) {
  const auto* hero = heroLeftTabTree->Find(heroId);
  if (!hero) return;
  if (hero->isUnUsebale) return Tip(T("RaidConditionHeroUnusibale"));
  // Removal is tried before the limit is checked, so a hero can still be taken off a full
  // formation.
  if (const auto slot = curFormation->GetHeroByHeroId(heroId)) return TakeOff(slot);
  if (curFormation->GetBattleHeroCount() >= conditionData.heroCount) return Tip(T("RaidConditionHeroNumMax"));
  const auto slot = FreeSlot(*curFormation);
  if (!slot) return;
  slot->SetBattleHero(Role().GetHeroData(heroId));
  Show();
}

void FormationConditionOperatePage::ChooseHero(const BattleSlot& slot) {
  if (slot->battleHero) TakeOff(slot);
}

void FormationConditionOperatePage::TakeOff(const BattleSlot& slot) {
  const int heroId = slot->GetHeroId();
  // Besides the required ones, a hero who is not in the list stays, since the player could not
  // click him back in.
  if (GetIsForceHero(heroId) || !heroLeftTabTree->Find(heroId)) return Tip(T("RaidConditionHeroForcebale"));
  slot->CleanHero();
  Show();
}

// A task may have something to tell before its battle.
void FormationConditionOperatePage::OnFightButtonClick() {
  const auto isPlaced = [this](int heroId) { return curFormation->GetHeroByHeroId(heroId) != nullptr; };
  if (!std::ranges::all_of(conditionData.heros, isPlaced)) return Tip(T("FormationOpotionHeroNumTip"));
  // The formation is captured by value now, because the request may be sent after the page has
  // closed.
  const auto enter = [formation = curFormation->GetPlayerFormationData(NpcPositions())] {
    Tell(msg::CSEnterRunMapRaid{formation});
  };
  // Taking the id also resets it to 0, so the plot is tried once and a later press goes straight
  // to the raid.
  const int plotId = std::exchange(TaskLogic::Instance().EnterTaskBattlePlotId, 0);
  if (plotId < 1) return enter();
  LowerCurtainFor(0.5f, CurtainFall::AtOnce);  // until the plot has covered the screen itself
  Close();
  const bool isPlaying = PlotManager::Instance().PlayPlotSequences(
      {.plotSeqId = plotId, .onPreEndAction = enter, .cancelOutEffect = true});
  // Exactly one path enters the raid: the plot calls enter as it ends, or it is called here when
  // the plot did not start.
  if (!isPlaying) enter();
}

FormationConditionOperatePage::Parameter FormationConditionOperatePage::Sample() {
  // The NPC takes position 2 and hero 112001 the first free slot, if the player has him; then 2 of
  // the 4 places are left.
  const auto formation = std::make_shared<FormationData>(0, FormationData::DEFAULT_ARRAY_ID);
  return {.formationData = formation,
          .conditionData = {.raidNpcDatas = {{.heroId = 114001, .heroPos = 2}},
                            .heros = {112001},
                            .unHeros = {111002},
                            .heroCount = 4,
                            .content = "RaidCondition_Sample"}};
}
