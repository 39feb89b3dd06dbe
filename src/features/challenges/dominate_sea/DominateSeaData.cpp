/*
 * Keeps the state of the challenge in step with the server and with the player's picks. _formation
 * holds the slots and _heros the list of those who stand in them, so a change to one has to be
 * carried into the other. A player alone changes both at once; in a team a pick is only sent, and
 * the local state changes when the answer reaches SetTeamData or TakeChange. Two events, one for
 * the formation and one for the levels, tell listeners to redraw.
 */
#include "features/challenges/dominate_sea/DominateSeaData.h"

#include "battle/FightType.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/team/Events.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableDominateBossBlo.h"
#include "queries/TableHeroBlo.h"
#include "startup/GameMain.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"

static const LoginDataEntry<DominateSeaData> dominateSeaDataEntry;

static void TellOfFormation() { EventManager::TriggerEvent(CommonEvent::ON_DOMINATESEA_FORMATION_UPDATE); }
static void TellOfLevels() { EventManager::TriggerEvent(CommonEvent::ON_DOMINATESEA_LEVELINFO_UPDATE); }

void DominateSeaData::Listen() {
  On(&DominateSeaData::SetData);
  // The answer to a reset is not read for state; the whole challenge is asked for again and comes
  // in through SetData.
  On([](const msg::SCResetDominateSea&) { CSGetTimeLimitDominateSea(); });
  On([this](const msg::SCBuyDominateReset& told) {
    _haveResetNum = told.haveResetNumber;
    TellOfLevels();
  });
  On([this](const msg::SCUpdateDominateFormation& told) { SetTeamData(told.heroInfos, told.formationId); });
  On(&DominateSeaData::TakeReady);
  On(&DominateSeaData::TakeChange);
  // The battle opens on the server's answer, not on the click that asked for it.
  On([](const msg::SCStartDominateFight&) { GameMain::ToBattle(FightType::TheRoadOfTheStrong); });
}

// ---- What the server tells

// After the last boss it is the last one that is shown.
void DominateSeaData::SetData(const msg::SCGetTimeLimitDominateSea& told) {
  constexpr int allBeaten = -1;
  _curLevelId = told.level;
  // With 12 levels, a told level of -1 shows level 12, while 5 shows 5. _curLevelId keeps the -1,
  // which other methods test for.
  _displayLvId =
      _curLevelId == allBeaten ? static_cast<int>(TableDominateBossBlo::GetAllLevelInfos().size()) : _curLevelId;
  _haveResetNum = told.haveResetNumber;
  _resetNeedCost = told.resetNeedDiamond;
  // SetTeamData and SetSingleData raise their own event, so none is raised here for them. Without
  // heroes from the server, a player in a team only hears of the levels, and a player alone gets
  // their own current formation.
  if (!told.heroInfos.empty()) return SetTeamData(told.heroInfos, told.formationId);
  if (TeamTools::PlayerIsInTeam()) {
    TellOfLevels();
  } else {
    SetSingleData();
  }
}

std::vector<DominateSeaData::DSListHeroData> DominateSeaData::OrderedListHeros() const {
  std::vector<DSListHeroData> own;
  for (const auto& hero : Role().GetAllHaveHerosDatas())
    own.emplace_back(*hero).state = std::ranges::count(_heros, hero->heroId, &DSHeroData::heroId) > 0;
  // Level counts first and rarity breaks ties: (50, 4) stands before (50, 3), and both before (49,
  // 5). Heroes equal in both keep the order in which the role data lists them.
  std::ranges::stable_sort(own, std::greater(), [](const auto& hero) { return std::pair(hero.lv, hero.rare); });
  return own;
}

void DominateSeaData::SetTeamData(const HeroInfos& infos, int arrayId) {
  _heros.clear();
  // Created once and then updated in place, because pages may hold the shared pointer and would
  // otherwise keep showing an old formation.
  if (!_formation) _formation = std::make_shared<FormationData>(1, arrayId);
  _formation->Unlock();
  _formation->SetSelect(true);
  _formation->OnArrayIdChange(arrayId);
  // Every slot is emptied first; a hero who is no longer in the told list would otherwise stay in
  // place.
  for (const auto& slot : _formation->battleHeros) slot->CleanHero();
  for (const auto& info : infos) {
    // The entry is kept even when no slot or table hero is found for it below. The reference lasts
    // only until the next emplace_back, which may move the vector's contents.
    const DSHeroData& placed = _heros.emplace_back(*info);
    const auto slot = _formation->GetHeroByBattlePos(placed.pos);
    const auto hero = slot ? HeroData::FromTable(placed.heroId) : nullptr;
    if (!hero) continue;
    hero->InitInstData(placed);
    slot->SetBattleHero(hero, placed.playerId);
  }
  TellOfFormation();
}

void DominateSeaData::SetSingleData() {
  _heros.clear();
  const auto chosen = Role().GetCurFormationData();
  if (!chosen) return TellOfLevels();
  // A clone is taken so that picks for this challenge are not made on the player's current
  // formation itself.
  const auto copy = chosen->Clone();
  if (_formation) {
    _formation->UpdateCurFormation(*copy);
  } else {
    _formation = copy;
  }
  for (const auto& slot : _formation->battleHeros) {
    // Empty slots give no entry, so an index in _heros is not a battle position: heroes in the
    // first and fourth slot become entries 0 and 1.
    if (slot->battleHero) _heros.emplace_back(*slot);
  }
  TellOfFormation();
}

void DominateSeaData::TakeReady(const msg::SCDominateReady& told) {
  for (auto& hero : _heros) {
    // No break after the first match, since a leader can have several heroes in the list.
    if (hero.playerId == told.playerId) hero.isReady = told.isReady;
  }
  TellOfFormation();
}

// A member has brought another hero.
void DominateSeaData::TakeChange(const msg::SCDominateChangeHero& told) {
  const auto changed =
      told.heroInfo ? std::ranges::find(_heros, told.heroInfo->playerId, &DSHeroData::playerId) : _heros.end();
  // A message without a hero, or from a player who has no entry, changes nothing and raises no
  // event.
  if (changed == _heros.end()) return;
  // Has to come before the slot is looked up, because the position and the hero id are then read
  // from the renewed entry.
  changed->ResetData(*told.heroInfo);
  const auto slot = _formation ? _formation->GetHeroByBattlePos(changed->pos) : nullptr;
  const auto hero = slot ? HeroData::FromTable(changed->heroId) : nullptr;
  if (hero) {
    hero->InitInstData(*changed);
    slot->SetBattleHero(hero);
  }
  TellOfFormation();
}

// ---- Whom the player sends

void DominateSeaData::OnListHero(int heroId) {
  if (!_formation) return;
  if (TeamTools::PlayerIsInTeam() && !TeamTools::PlayerIsTeamLeader()) {
    const auto* own = GetDSHero(Me().playerId);
    // A member only asks for the swap, and not at all for the hero they already bring. The list
    // changes when TakeChange gets the answer.
    if (!own || own->heroId != heroId) Ask(msg::CSDominateChangeHero{.heroId = heroId});
    return;
  }
  // The chosen position serves one pick: it is set back to 0 here, so the next hero goes to the
  // first free place unless another position is selected.
  const int battlePos = std::exchange(LastSelectBattlePos, 0);
  if (TeamTools::PlayerIsInTeam()) {
    ChooseAsLeader(heroId, battlePos);
  } else {
    ChooseAlone(heroId, battlePos);
  }
}

// Position 0 means the first slot whose hero id is 0, that is, an empty one. The result can be
// null, so callers test it before use.
static BattleSlot SlotFor(const FormationData& formation, int battlePos) {
  return battlePos ? formation.GetHeroByBattlePos(battlePos)
                   : Find(formation.battleHeros, &BattleHeroData::GetHeroId, 0);
}

void DominateSeaData::ChooseAlone(int heroId, int battlePos) {
  const auto hero = Role().GetHeroData(heroId);
  const auto slot = SlotFor(*_formation, battlePos);
  if (!hero || !slot || _formation->GetHeroByHeroId(heroId)) return;
  // Read before the slot is overwritten, since it is the key to the old entry in _heros. If 101
  // stood here and 205 is chosen, the entry of 101 is reset to 205; an empty slot gives 0, which
  // matches no entry, and a new one is added.
  const int before = slot->GetHeroId();
  slot->SetBattleHero(hero);
  const auto replaced = std::ranges::find(_heros, before, &DSHeroData::heroId);
  if (replaced == _heros.end()) {
    _heros.emplace_back(*slot);
  } else {
    replaced->ResetData(*slot);
  }
  TellOfFormation();
}

// Two of a kind may fight, but not both for the leader.
bool DominateSeaData::MayLeaderPlace(int heroId) const {
  const auto isSame = [=](const DSHeroData& hero) { return hero.heroId == heroId; };
  const auto same = All(_heros, isSame);
  // Nobody with this id, or just one who belongs to a teammate, lets the leader place it. One of
  // the leader's own, or two of anyone's, does not.
  return same.empty() || (same.size() == 1 && !same.front().IsSelfHero());
}

void DominateSeaData::ChooseAsLeader(int heroId, int battlePos) const {
  const auto hero = Role().GetHeroData(heroId);
  const auto copy = _formation->Clone();
  const auto slot = SlotFor(*copy, battlePos);
  // A slot picked by its position must already carry the leader's player id, so a teammate's place
  // cannot be taken over.
  if (!hero || !slot || (battlePos && slot->playerId != Me().playerId) || !MayLeaderPlace(heroId)) return;
  slot->SetBattleHero(hero, Me().playerId);
  // Only the clone has changed so far; _formation follows when the server sends the new formation
  // back.
  CSUpdateDominateFormation(*copy);
}

void DominateSeaData::OnArrayHero(int battlePos) {
  const auto copy = _formation ? _formation->Clone() : nullptr;
  const auto slot = copy ? copy->GetHeroByBattlePos(battlePos) : nullptr;
  if (!slot || !slot->battleHero) return;
  const int heroId = slot->GetHeroId();
  if (TeamTools::PlayerIsInTeam()) {
    const auto isOwn = [=](const DSHeroData& hero) {
      return hero.heroId == heroId && hero.IsSelfHero() && hero.isFill;
    };
    // In a team only the leader can take a hero out, and only one of their own whose entry has
    // isFill set.
    if (!TeamTools::PlayerIsTeamLeader() || slot->playerId != Me().playerId || std::ranges::none_of(_heros, isOwn))
      return;
    slot->CleanHero();
    return CSUpdateDominateFormation(*copy);
  }
  // The lookup above was done on a clone, so the slot of the real formation has to be cleared here
  // as well as the entry in _heros.
  _formation->GetHeroByBattlePos(battlePos)->CleanHero();
  std::erase_if(_heros, [=](const DSHeroData& hero) { return hero.heroId == heroId; });
  TellOfFormation();
}

// Gives the first entry of that player. The pointer leads into _heros, so it must not be kept
// beyond a change of that list.
const DominateSeaData::DSHeroData* DominateSeaData::GetDSHero(int64_t playerId) const {
  const auto found = std::ranges::find(_heros, playerId, &DSHeroData::playerId);
  return found == _heros.end() ? nullptr : &*found;
}

// ---- What is asked of the server

void DominateSeaData::CSGetTimeLimitDominateSea() { Ask(msg::CSGetTimeLimitDominateSea{}); }
void DominateSeaData::CSDominateReady(bool isReady) { Ask(msg::CSDominateReady{.isReady = isReady}); }

// Sends the whole formation, not the difference: a hero is removed by being left out of the list.
void DominateSeaData::CSUpdateDominateFormation(const FormationData& formation) {
  msg::CSUpdateDominateFormation change{.formationId = formation.curArrayId};
  for (const auto& slot : formation.battleHeros) {
    if (slot->battleHero)
      change.formationItems.push_back(
          msg::TeamFormation{.playerId = slot->playerId, .heroId = slot->GetHeroId(), .battlePos = slot->battlePos});
  }
  Ask(std::move(change));
}

// The server knows whom a team sends.
void DominateSeaData::CSStartDominateFight() const {
  if (TeamTools::PlayerIsInTeam()) {
    if (TeamTools::PlayerIsTeamLeader()) Ask(msg::CSStartDominateFight{});
    return;
  }
  if (!_formation) return;
  msg::CSStartDominateFight start{.formationId = _formation->curArrayId};
  for (const auto& slot : _formation->battleHeros) {
    if (slot->battleHero)
      start.formationItems.push_back(msg::FormationItem{
          .heroGuid = slot->battleHero->heroGuid, .heroId = slot->GetHeroId(), .battlePos = slot->battlePos});
  }
  Ask(std::move(start));
}

static void AskFirst(const std::string& question, Callback<void()> confirmed) {
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = question,
                                       .callback = IfConfirmed(std::move(confirmed)),
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom});
}

void DominateSeaData::CSResetDominateSea() const {
  // With no resets left, the question is about buying one. A purchase only raises the stored count
  // when the answer comes; the reset itself has to be asked for again.
  if (_haveResetNum < 1) return CSBuyDominateReset();
  AskFirst(T("Dominate_Reset"), [] { Ask(msg::CSResetDominateSea{}); });
}

void DominateSeaData::CSBuyDominateReset() const {
  AskFirst(T("Dominate_Buy_Reset", _resetNeedCost), [] { Ask(msg::CSBuyDominateReset{}); });
}

// ---- Levels

void DominateSeaData::ShowLevel(int level) {
  const int last = static_cast<int>(TableDominateBossBlo::GetAllLevelInfos().size());
  // With 12 levels, 0 becomes 1 and 13 becomes 12. Written with max outermost so that an empty
  // table still gives 1; std::clamp is undefined when its upper bound is below the lower.
  _displayLvId = std::max(1, std::min(level, last));
  TellOfLevels();
}

const TableDominateBoss* DominateSeaData::GetCurDisplayLvData() const {
  return TableDominateBossBlo::GetLevelInfoByLevelId(_displayLvId);
}

const TableDominateBoss* DominateSeaData::GetCurProcessingLvData() const {
  constexpr int allBeaten = -1;
  return _curLevelId == allBeaten ? Last(TableDominateBossBlo::GetAllLevelInfos())
                                  : TableDominateBossBlo::GetLevelInfoByLevelId(_curLevelId);
}

std::string DominateSeaData::GetRecomandHeroText() const {
  std::vector<std::string> names;
  for (const int id : TableDominateBossBlo::HeroesWantedBy(GetCurDisplayLvData())) {
    // Anyone in the formation counts, teammates' heroes too, so a name turns green whoever brings
    // the hero.
    const bool isThere = std::ranges::count(_heros, id, &DSHeroData::heroId) > 0;
    names.push_back(fmt::format("<color={}>{}</color>", isThere ? "green" : "red",
                                TableTextBlo::TransferText(TableHeroBlo::GetHeroName(id))));
  }
  return fmt::format("{}", fmt::join(names, ", "));
}

bool DominateSeaData::HasRecomandHeros() const {
  const auto wanted = TableDominateBossBlo::HeroesWantedBy(GetCurDisplayLvData());
  // The test for an empty list is needed because all_of is true for no elements, and a level that
  // wants nobody would then count as fulfilled.
  return !wanted.empty() && std::ranges::all_of(wanted, [this](int id) {
    return std::ranges::count(_heros, id, &DSHeroData::heroId) > 0;
  });
}

TheRoadOfTheStrong::DSLevelData::Progress TheRoadOfTheStrong::DSLevelData::ProgressState() const {
  const int current = Data<DominateSeaData>()._curLevelId;
  // The -1 needs its own test, as no positive id is less than it. With level 4 current, 3 is
  // Passed, 4 Current and 5 NotReached.
  if (dictLvInfo->id < current || current == -1) return Passed;
  return dictLvInfo->id == current ? Current : NotReached;
}
