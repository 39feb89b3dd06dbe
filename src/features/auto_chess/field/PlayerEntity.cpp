/*
 * Holds one player's pieces and ship and carries the steps of a round out on them: marking pairs
 * and stars, the jump to the middle, deaths and the return. Apart from a few steps that take all
 * pieces, the choice is made anew on each call from the type of the cell a piece stands on, so
 * mapGrid must be right before a step is called. Server records name a piece by its slot, which
 * GetHeroUnitByServerIndex turns into a piece. The list owns the pieces, and other code here
 * borrows plain pointers from it.
 */
#include "features/auto_chess/field/PlayerEntity.h"

#include "base/Log.h"
#include "data/player/PlayerData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/motions/HeroBehaviourCtr.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"

namespace {
// A piece without a cell stands nowhere, so this is false for it whatever the areas are.
bool Stands(const HeroUnit& hero, std::initializer_list<GridType> areas) {
  return hero.mapGrid && std::ranges::find(areas, hero.mapGrid->gridType) != areas.end();
}
bool Fights(const HeroUnit& hero) { return Stands(hero, {GridType::FightGrid, GridType::EnemyGrid}); }

// Three of these grow a star. While the fight of a round is shown, the board is already settled.
bool CountsForStar(const HeroUnit& hero) {
  // The second case negates Stands, so outside ShowFightState a piece without a cell counts as
  // well.
  return AutoChessManager::Ins().GetCurrentStateType() == AutoChessModeState::ShowFightState
             ? Stands(hero, {GridType::PreChooseGrid, GridType::EnemyGrid, GridType::CenterGrid})
             : !Stands(hero, {GridType::ShopGrid});
}

using Group = std::vector<HeroUnit*>;

// The groups borrow pointers from the list, so they must not outlive a change to it.
std::map<int, Group> GroupsBy(const std::vector<std::unique_ptr<HeroUnit>>& heroes, auto key) {
  std::map<int, Group> groups;
  for (const auto& hero : heroes) groups[std::invoke(key, *hero)].push_back(hero.get());
  return groups;
}

void MarkPair(const Group& sameHero) {
  const auto isOwned = [](const HeroUnit* hero) {
    return Stands(*hero, {GridType::FightGrid, GridType::PreChooseGrid});
  };
  // One owned piece is enough to mark the whole group: with one on a PreChooseGrid and its like in
  // the shop, both get the mark.
  if (sameHero.size() < 2 || std::ranges::none_of(sameHero, isOwned)) return;
  for (HeroUnit* hero : sameHero) hero->heroEffectType = HeroEffectType::Field2Hero;
}

void MarkTriple(const Group& sameChess) {
  if (sameChess.size() < 3) return;
  for (HeroUnit* hero : sameChess) hero->heroEffectType = HeroEffectType::Field3Chess;
  // The effect needs three of a kind anywhere, the star three that count. With two on
  // PreChooseGrid cells and one in the shop, outside ShowFightState, all three are marked
  // Field3Chess, but only two count and no star is offered.
  if (std::ranges::count_if(sameChess, [](const HeroUnit* hero) { return CountsForStar(*hero); }) < 3) return;
  for (HeroUnit* hero : sameChess) hero->isShowUpStar = Stands(*hero, {GridType::PreChooseGrid});
}
}

PlayerEntity::PlayerEntity(const ACPlayerData& player) : playerGuid(player.guid) {}

bool PlayerEntity::IsSelfPlayer() const { return playerGuid == Me().playerId; }

HeroUnit& PlayerEntity::AddHeroUnit(std::unique_ptr<HeroUnit> unit) { return *HeroUnits.emplace_back(std::move(unit)); }

void PlayerEntity::RemoveHeroUnit(const HeroUnit& unit) {
  // Only the address is compared. Erasing destroys the piece, so the caller's reference is dead
  // afterwards.
  std::erase_if(HeroUnits, [&](const auto& hero) { return hero.get() == &unit; });
}

// The loop takes the last piece until the list is empty, so it relies on
// HeroUnit::LeaveBattleField taking its piece off this list.
void PlayerEntity::LeaveBattleField(bool delateShip) {
  playerGuid = 0;
  while (!HeroUnits.empty()) HeroUnits.back()->LeaveBattleField();
  if (delateShip && shipUnit) shipUnit->DisconnectRenderer();
}

void PlayerEntity::ClearAllHero() {
  LeaveBattleField(true);
  shipUnit.reset();
}

HeroUnit* PlayerEntity::GetHeroUnitByServerIndex(int serverIndex) const {
  const auto found = std::ranges::find_if(
      HeroUnits, [&](const auto& hero) { return Fights(*hero) && hero->mapGrid->EnemyServerIndex() == serverIndex; });
  return found == HeroUnits.end() ? nullptr : found->get();
}

int PlayerEntity::GetChessIdByFightGridIndex(int index) const {
  const HeroUnit* hero = GetHeroUnitByServerIndex(index);
  return hero ? hero->ChessId : -1;
}

void PlayerEntity::RefreshHeroNumberState() {
  if (!IsSelfPlayer()) return;
  for (const auto& hero : HeroUnits) {
    hero->isShowUpStar = false;
    hero->heroEffectType = HeroEffectType::None;
  }
  // Marks are only ever set by the helpers, hence the reset above. Pairs go first because three
  // equal ChessIds must overwrite Field2Hero with Field3Chess, and the renderers are told last,
  // when the marks are final.
  for (const auto& [id, group] : GroupsBy(HeroUnits, &HeroUnit::heroId)) MarkPair(group);
  for (const auto& [id, group] : GroupsBy(HeroUnits, &HeroUnit::ChessId)) MarkTriple(group);
  for (const auto& hero : HeroUnits) hero->RefrehRenderer();
}

void PlayerEntity::EachOf(const Pieces& star, void (HeroUnit::*change)(int chessId)) {
  for (const auto& piece : star) {
    // A slot without a piece is logged and passed over, and the rest of the list is still handled.
    if (HeroUnit* hero = GetHeroUnitByServerIndex(piece->pos)) {
      (hero->*change)(piece->chessId);
    } else {
      Log::Error("升星buff 数据异常!");
    }
  }
}

void PlayerEntity::ShowAllEnemy() {
  for (const auto& hero : HeroUnits) {
    if (!Stands(*hero, {GridType::EnemyGrid})) continue;
    hero->Relife();
    if (hero->heroUnitRenderer) hero->heroUnitRenderer->PlayEnterFieldEffect();
  }
}

void PlayerEntity::HideAllEnemy() {
  for (const auto& hero : HeroUnits) {
    if (Stands(*hero, {GridType::EnemyGrid})) hero->Vanish();
  }
}

void PlayerEntity::HeroDeath(const Pieces& leftHeros) {
  for (const auto& hero : HeroUnits) {
    if (!Fights(*hero)) continue;
    const int place = hero->mapGrid->EnemyServerIndex();
    // This is set both ways, so a survivor that was hidden is seen again. An empty leftHeros hides
    // every piece on the fighting cells.
    hero->SetDeath(std::ranges::none_of(leftHeros, [&](const auto& piece) { return piece->pos == place; }));
  }
}

void PlayerEntity::HeroRelife() {
  for (const auto& hero : HeroUnits) hero->Relife();
}

void PlayerEntity::HerosEnterCenter(bool isEnemy) {
  for (const auto& hero : HeroUnits) {
    if (!Stands(*hero, {isEnemy ? GridType::EnemyGrid : GridType::FightGrid})) continue;
    const GridUnit* middle = FieldMap::Ins().GetGridPos(GridType::CenterGrid, hero->mapGrid->Column);
    // The piece heads for the centre cell of its own column, which must exist. It vanishes only on
    // landing, and its mapGrid is not touched here, so HerosReturnBack can still find the way
    // home.
    hero->JumpToPosition(middle->position, JumpType::Forward, {hero.get(), &HeroUnit::Vanish});
  }
}

void PlayerEntity::HerosReturnBack(bool isEnemy) {
  for (const auto& hero : HeroUnits) {
    if (!Stands(*hero, {isEnemy ? GridType::EnemyGrid : GridType::FightGrid})) continue;
    hero->JumpToPosition(hero->mapGrid->position, JumpType::Back, {});
  }
}

void PlayerEntity::GridHeroDisconnectRenderer(GridType type) {
  const auto& chosen = FieldMap::Ins().curSelectGrid;
  // The selection is dropped before the renderers go, and straight through RunAction, not queued
  // with PushOpretion.
  if (chosen && chosen->isSelect && chosen->gridType == type) FieldMap::Ins().RunAction(SelectGridMsg{});
  for (const auto& hero : HeroUnits) {
    if (Stands(*hero, {type})) hero->DisconnectRenderer();
  }
}

void PlayerEntity::GridHeroReconnectRenderer(GridType type) {
  FieldRootRenderer* const field = FieldRootRenderer::Ins();
  for (const auto& hero : HeroUnits) {
    // The tests come first so that no renderer is fetched for a piece that already has one or
    // stands elsewhere.
    if (field && !hero->heroUnitRenderer && Stands(*hero, {type})) hero->ConnectRenderer(field->GetHeroUnitRenderer());
  }
}
