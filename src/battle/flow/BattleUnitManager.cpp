/*
 * Keeps the units, players and waves of a battle in step with what the server sends. A room is
 * read by `Init`, which creates or refreshes units and files them under their side and wave;
 * `OnWaveChange` then chooses the wave that is on the field. Summons go through a waiting list:
 * they join the field lists at once, but `Tick` shows them only when their resources are there.
 * `allBattleHeros` keeps a unit until `Unload`, while the other lists hold handles to the same
 * units and may drop them earlier.
 */
#include "battle/flow/BattleUnitManager.h"

#include "battle/BattleFactory.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanel.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "data/player/PlayerData.h"
#include "framework/events/EventManager.h"
#include "protocol/battle.h"

namespace {
using FightSides = std::vector<msg::Ref<msg::FightSide>>;

bool HasLocalPlayer(const FightSides& waves) {
  return std::ranges::any_of(
      waves, [](const auto& side) { return Find(side->roles, &msg::FightRole::pid, Me().playerId) != nullptr; });
}

bool NamesUnit(const FightSides& waves, int64_t uid) {
  return std::ranges::any_of(waves, [&](const auto& side) {
    return std::ranges::any_of(
        side->roles, [&](const auto& role) { return Find(role->heros, &msg::FightHero::uid, uid) != nullptr; });
  });
}

// A watcher is found on neither side and gets `None`.
BattleSelfCampSingal _GetSelfCampSingal(const msg::FightRoom& room) {
  if (HasLocalPlayer(room.leftRole)) return BattleSelfCampSingal::Left;
  return HasLocalPlayer(room.rightRole) ? BattleSelfCampSingal::Right : BattleSelfCampSingal::None;
}

BattleHeros CopyOf(const std::vector<Handle<BattleHero>>& units) { return {units.begin(), units.end()}; }

// Keeps a list free of duplicates, since a repeated room or summon names units that are already in
// it.
void AddOnce(std::vector<Handle<BattleHero>>& units, BattleHero& hero) {
  if (std::ranges::count(units, Handle(hero)) == 0) units.emplace_back(hero);
}
}

// Camp 0 counts as left and any other number as right, before the sides are turned to the player's
// view. It depends on `selfSingal`, so nothing may be filed by camp before that is set.
FightCampEnum BattleUnitManager::Shown(int serverCamp) const {
  return CommonMethod::GetSingaledCamp(serverCamp == 0 ? FightCampEnum::Left : FightCampEnum::Right, selfSingal);
}

void BattleUnitManager::Init(const msg::Ref<msg::FightRoom>& data) {
  _data = data;
  // Must come before the waves are read, since `Shown` uses it to place each role and unit.
  selfSingal = _GetSelfCampSingal(*data);
  for (const FightSides* waves : {&data->leftRole, &data->rightRole}) {
    // The index in the list is the wave number, and only wave 0 names the captain.
    for (int wave = 0; wave < std::ssize(*waves); ++wave) RefreshSideBattleHero(*(*waves)[wave], wave, wave == 0);
  }
  // Sets only the numbers. Who stands on the field stays as it was until `OnWaveChange` picks the
  // lists.
  SideOf(Shown(0)).waveNum = data->leftWaveNum;
  SideOf(Shown(1)).waveNum = data->rightWaveNum;
  DismissSummonsMissingIn(*data);
}

// They went while the line was broken.
void BattleUnitManager::DismissSummonsMissingIn(const msg::FightRoom& room) {
  for (BattleHero* hero : GetTotalBattleHeros()) {
    // A summon stays if either side names it in any wave. Units that are no summons are never
    // dismissed here.
    if (!hero->IsSummon() || NamesUnit(room.leftRole, hero->uid) || NamesUnit(room.rightRole, hero->uid)) continue;
    hero->hp = 0;
    hero->isAlive = false;
    hero->battleHeroCtrl->Dead0();
    // Without this, `Tick` would go on waiting for the model of a unit that has gone.
    std::erase(summoningHeros, hero);
    OnSummonHeroRecycle(*hero);
  }
}

void BattleUnitManager::RefreshSideBattleHero(const msg::FightSide& side, int waveNum, bool isCaptain) {
  const FightCampEnum camp = Shown(side.camp);
  for (const auto& told : side.roles) {
    Role& role = allRoleInfos[told->pid];
    // A role is made once for each player id. Later waves and rooms reuse it, so units that
    // already point to it keep sharing the same object.
    if (!role) role = std::make_shared<BattleRole>(*told, camp);
    if (role->uid == Me().playerId) selfRole = role.get();
    for (const auto& hero : told->heros) ReceiveUnitData(waveNum, *hero, role);
  }
  // Comes after the loop, because the captain is looked up among the roles that it has just added.
  if (isCaptain) SideOf(camp).captain = GetRoleInfo(side.captainPid);
}

// Looks the unit up by id and camp before creating it. A unit named in waves 0 and 1 is therefore
// one object listed in both, refreshed the second time.
BattleHero& BattleUnitManager::ReceiveUnitData(int waveNum, const msg::FightHero& data, const Role& ownRole) {
  const FightCampEnum camp = Shown(data.camp);
  BattleHero* known = GetBattleHero(data.uid, camp);
  if (known) known->Refresh(data);
  BattleHero& hero = known ? *known : CreateBattleHero(data, camp, ownRole);
  AddOnce(SideOf(camp).waves[waveNum], hero);
  return hero;
}

BattleHero& BattleUnitManager::CreateBattleHero(const msg::FightHero& data, FightCampEnum camp, const Role& roleInfo) {
  constexpr Vec3 outOfSight{10000, 10000, 10000};
  BattleHero& hero = BattleFactory::CreateEmptyBattleHero();
  hero.node.SetParent(&viewCtrl.manager.node, Keep::Local);
  hero.Init(data, camp, roleInfo);
  // The unit waits far away from the scene until something else gives it its place.
  hero.node.SetLocalPosition(outOfSight);
  allBattleHeros.emplace_back(hero);
  if (!hero.isAlive) hero.battleHeroCtrl->Dead0();
  return hero;
}

void BattleUnitManager::OnWaveChange(int waveNum, FightCampEnum camp) {
  ShownSide& side = SideOf(camp);
  side.waveNum = waveNum;
  const auto wave = side.waves.find(waveNum);
  // Points into the map's own list, so a summon added through `current` stays with its wave. Map
  // entries do not move when other waves are added. An unknown wave leaves the side empty.
  side.current = wave == side.waves.end() ? nullptr : &wave->second;
  // Rebuilt from both sides, left first, though only one has changed; the other contributes the
  // wave it already shows.
  curAllHeros.clear();
  for (const ShownSide& each : sides) {
    if (each.current) std::ranges::copy(*each.current, std::back_inserter(curAllHeros));
  }
  viewCtrl.OnHpChange();
}

bool BattleUnitManager::IsPlayEntranceAnim(int waveNum, FightCampEnum camp) const {
  // The range check also covers the -1 of a side that has had no wave yet.
  if (camp == FightCampEnum::Left || !_data || waveNum < 0 || waveNum >= std::ssize(_data->rightRole)) return false;
  return _data->rightRole[waveNum]->hasAnimation > 0;
}

// A summon with a parent shares the parent's role, and an unknown parent gives null, which cancels
// the summon. A parent of -1 means that it belongs to the side: it then gets a fresh role, which
// is not entered in `allRoleInfos`.
BattleUnitManager::Role BattleUnitManager::OwnerOfSummon(const msg::FightHero& data) {
  constexpr int64_t itsSide = -1;
  if (data.parentUnit != itsSide) {
    const BattleHero* parent = GetBattleHero(data.parentUnit);
    return parent ? parent->ownRole : nullptr;
  }
  if (selfRole && selfRole->camp == Shown(data.camp)) return std::make_shared<BattleRole>(selfRole->uid, data);
  // On the other side the first role that is not the local player's lends its id, or 0 if there is
  // none.
  const auto other = std::ranges::find_if(allRoleInfos, [](const auto& role) { return role.first != Me().playerId; });
  return std::make_shared<BattleRole>(other == allRoleInfos.end() ? 0 : other->first, data);
}

BattleHero* BattleUnitManager::SummonHeroPrepare(const msg::Ref<msg::FightHero>& data) {
  const Role owner = data ? OwnerOfSummon(*data) : nullptr;
  if (!owner) return nullptr;
  BattleHero* known = GetBattleHero(data->uid, Shown(data->camp));
  // A unit that is already known is used again, so preparing the same summon twice does not create
  // a second one.
  BattleHero& hero = known ? *known : CreateBattleHero(*data, Shown(data->camp), owner);
  hero.LoadResource();
  AddOnce(prepareSummoningHeros, hero);
  return &hero;
}

BattleHero* BattleUnitManager::SummonHero(const msg::Ref<msg::FightHero>& data) {
  if (!data) return nullptr;
  const auto prepared = std::ranges::find(prepareSummoningHeros, data->uid, &BattleHero::uid);
  // A summon that was never announced is prepared now. Either way it is in the prepared list
  // afterwards, and the erase below takes it out.
  BattleHero* hero = prepared == prepareSummoningHeros.end() ? SummonHeroPrepare(data) : prepared->Get();
  if (!hero) return nullptr;
  std::erase(prepareSummoningHeros, hero);
  // The data may have changed between preparing and summoning, so the newer values are applied.
  hero->Refresh(*data);
  AddOnce(summoningHeros, *hero);
  AddOnce(curAllHeros, *hero);
  // If the side shows no wave yet, the unit is listed in `curAllHeros` alone.
  if (Units* current = SideOf(hero->camp).current) AddOnce(*current, *hero);
  return hero;
}

void BattleUnitManager::ShowOnceLoaded(BattleHero& hero) {
  hero.LoadResource();
  AddOnce(summoningHeros, hero);
}

void BattleUnitManager::Tick() {
  // Walks over a copy, since finished units are erased from the list on the way.
  for (BattleHero* hero : CopyOf(summoningHeros)) {
    if (!hero->IsLoadResourceComplete()) continue;
    // Erased first, so that each wait completes once.
    std::erase(summoningHeros, hero);
    OnSummonHeroComplete(*hero);
  }
}

void BattleUnitManager::OnSummonHeroComplete(BattleHero& hero) {
  if (!hero.isAlive) return;  // it fell before its model came
  hero.OnLoadResourceComplete(true);
  hero.battleHeroCtrl->Idle();
  hero.battleHeroCtrl->PlaySummon();
  EventManager::TriggerEvent(CommonEvent::ON_SUMMON_LOAD_COMPLETE, hero.uid);
  if (BattlePanel* panel = viewCtrl.Panel()) panel->RefreshHpBarPanel();
}

// Only puts the unit into its dead state; it stays in the lists until it is recycled. Null if the
// id is unknown.
BattleHero* BattleUnitManager::UnSummonHero(int64_t uid) {
  BattleHero* hero = GetBattleHero(uid);
  if (hero) hero->battleHeroCtrl->Dead0();
  return hero;
}

void BattleUnitManager::CheckSummonHeroValid() {
  for (const FightCampEnum camp : bothCamps) {
    for (BattleHero* hero : GetCurSideBattleHeros(camp)) {
      if (!hero->isAlive) OnSummonHeroRecycle(*hero);
    }
  }
}

// Takes a summon off the field lists only. It stays in `allBattleHeros`, so later records can
// still find it by id. Other units return early, which lets callers pass any dead unit.
void BattleUnitManager::OnSummonHeroRecycle(BattleHero& hero) {
  if (!hero.IsSummon()) return;
  if (Units* current = SideOf(hero.camp).current) std::erase(*current, &hero);
  std::erase(curAllHeros, &hero);
}

BattleHero* BattleUnitManager::GetBattleHero(int64_t uid, FightCampEnum camp) const {
  for (BattleHero* hero : allBattleHeros) {
    if (hero && hero->uid == uid && hero->camp == camp) return hero;
  }
  return nullptr;
}

// Without a camp, the first unit created with this id wins.
BattleHero* BattleUnitManager::GetBattleHero(int64_t uid) const {
  for (BattleHero* hero : allBattleHeros) {
    if (hero && hero->uid == uid) return hero;
  }
  return nullptr;
}

BattleHero* BattleUnitManager::GetDefaultBattleHero(FightCampEnum camp) const {
  const Units* current = SideOf(camp).current;
  return current && !current->empty() ? current->front().Get() : nullptr;
}

BattleHeros BattleUnitManager::GetCurSideBattleHeros(FightCampEnum camp) const {
  return SideOf(camp).current ? CopyOf(*SideOf(camp).current) : BattleHeros();
}
BattleHeros BattleUnitManager::GetCurAllBattleHeros() const { return CopyOf(curAllHeros); }
BattleHeros BattleUnitManager::GetTotalBattleHeros() const { return CopyOf(allBattleHeros); }

std::map<int64_t, Handle<Node>> BattleUnitManager::GetAllBattleHeroGamObjs() const {
  std::map<int64_t, Handle<Node>> nodes;
  for (const auto& hero : allBattleHeros) nodes[hero->uid] = hero->node;
  return nodes;
}

bool BattleUnitManager::IsHugeFight() const { return std::ranges::any_of(allBattleHeros, &BattleHero::isHugeUnit); }

// By id, since a side's summon has a role of its own for the same player.
std::set<int64_t> BattleUnitManager::PlayersWithUnits(std::optional<FightCampEnum> camp) const {
  std::set<int64_t> players;
  for (const auto& hero : allBattleHeros) {
    // With no camp given, `value_or` compares the unit's camp with itself, so both sides count.
    if (hero->IsLedByPlayer() && camp.value_or(hero->camp) == hero->camp) players.insert(hero->ownRole->uid);
  }
  return players;
}

int BattleUnitManager::GetPlayerNum(FightCampEnum camp) const { return std::ssize(PlayersWithUnits(camp)); }

// Counts the roles with a positive id, whether or not they have units: ids 5, 7 and -3 give 2.
int BattleUnitManager::GetPlayrCount() const {
  return std::ranges::count_if(allRoleInfos, [](const auto& role) { return role.first > 0; });
}

// False for a watcher, who has no role, and as soon as a second player leads a unit on either
// side.
bool BattleUnitManager::IsOnlyMySelfPlayer() const {
  return selfRole && PlayersWithUnits({}) == std::set{selfRole->uid};
}

void BattleUnitManager::AddBattleHeroFollowerModel(Node& model, int buffSummonId, FightCampEnum camp) {
  auto* known = Find(followerModelCache, [&](const auto& shared) { return shared.model == &model; });
  // The first user starts the count at 1, and later ones only raise it. After two adds, the first
  // removal leaves 1 and answers false; the second reaches 0 and answers true.
  if (!known) return followerModelCache.push_back({model, buffSummonId, camp, 1});
  ++known->refCount;
}

bool BattleUnitManager::RemoveBattleHeroFollowerModel(const Node& model) {
  const auto known =
      std::ranges::find_if(followerModelCache, [&](const auto& shared) { return shared.model == &model; });
  // An unknown model answers false without touching a count.
  if (known == followerModelCache.end() || --known->refCount > 0) return false;
  followerModelCache.erase(known);
  return true;
}

Node* BattleUnitManager::GetBattleHeroFollowerModel(int buffSummonId, FightCampEnum camp) const {
  for (const auto& shared : followerModelCache) {
    if (shared.buffSummonId == buffSummonId && shared.camp == camp) return shared.model;
  }
  return nullptr;
}

void BattleUnitManager::Unload() {
  for (BattleHero* hero : GetTotalBattleHeros()) {
    // Each unit cleans up while its node still exists.
    hero->Clear();
    Destroy(&hero->node);
  }
  for (Units* units : {&allBattleHeros, &curAllHeros, &prepareSummoningHeros, &summoningHeros}) units->clear();
  // Captains and `selfRole` are plain pointers to roles owned by `allRoleInfos`, so they are reset
  // before it is emptied.
  sides = {};
  selfRole = nullptr;
  allRoleInfos.Clear();
  followerModelCache.clear();
  _data = nullptr;
}
