// What the server and the battle tell while a copy is played.
#include "battle/buffs/BattleBuffBase.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/states/ResLoadStateWarChess.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "features/war_chess/board/WCPathDrawManager.h"
#include "features/war_chess/camera/WarChessCameraInput.h"
#include "features/war_chess/chapters/WCChapterData.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/guide/WCGuideManager.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/units/WCBehaviourHero.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "features/war_chess/WarChessStateFSM.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "render/models/AniName.h"
#include "render/models/SailorAnimation.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"

using enum msg::WarChessUnitType;

// Ties the server's messages and the battle's events to this copy. A message handler is registered
// without an event name, as the type of its parameter says which message it takes; battle events
// are named. Several handlers use the managers unchecked, so those must exist before any of this
// can arrive.
void WarChessCopyManager::Register() {
  using Self = WarChessCopyManager;
  On(&Self::OnMoveChess);
  On(&Self::OnOperateChess);
  On(&Self::OnRoundTurnRes);
  On(&Self::OnFightRes);
  On(&Self::OnTeamPlaced);
  On(&Self::OnBuyHp);
  On(&Self::OnHeroUpgrade);
  On(&Self::OnSkipChapter);
  On([this](const msg::SCWarChessSkipRound& skipped) { RefreshMap(skipped.refreshMap); });
  On([this](const msg::SCWarChessRefreshRes& refreshed) { RefreshMap(refreshed.refreshMap); });

  On(CommonEvent::ON_WC_VIEW_2_LOGIC_HERO_LOADED, &Self::OnHeroInsLoaded);
  On(CommonEvent::ON_WC_BATTLE_DISPLAY_END, &WarChessCopyManager::OnBattleDisplayEnd);
  On(CommonEvent::ON_WC_HEALING_HERO, &Self::OnHealingHero);
  On(CommonEvent::ON_WC_SINGLE_PK_READY, &Self::OnSinglePkReady);
  On(CommonEvent::ON_WC_HERO_CAN_BEATTACK, &Self::OnHeroCanBeAttack);
  On(CommonEvent::ON_SUMMON_LOAD_COMPLETE, &Self::OnSummonLoaded);
  On(CommonEvent::ON_BUFF_ON, [this](BattleBuffBase* buff) { OnBuffChange(buff, true); });
  On(CommonEvent::ON_BUFF_OFF, [this](BattleBuffBase* buff) { OnBuffChange(buff, false); });
  // The battle knows its own BattleHero; the uid leads to the piece on the board. A null hero, or
  // one without a piece, is passed over.
  On(CommonEvent::ON_HERO_HP_CHANGE, [this](BattleHero* shown) {
    if (WCUnitHero* hero = shown ? unitManager->GetHero(shown->uid) : nullptr) hero->SetHp(*shown);
  });
  On(CommonEvent::ON_HERO_ACTION_POINT_CHANGE, [this](BattleHero* shown) {
    if (WCUnitHero* hero = shown ? unitManager->GetHero(shown->uid) : nullptr) hero->SetApCount(*shown);
  });
}

// Joins a unit named in a cell to its details, which the server sends in separate lists, by
// unitId. Records without a unit are skipped. The result is empty where nothing matches, so
// callers test it first.
template <class Records>
static auto RecordFor(const Records& records, const msg::WarChessUnit& unit) {
  return Find(records, [&](const auto& record) { return record.unit && record.unit->unitId == unit.unitId; });
}

// The kinds that take up a cell's one hero slot. Blocks, chests and buffs do not count, so a cell
// told with only those is treated as left by its piece.
static bool IsPiece(const msg::WarChessUnit& unit) {
  return unit.unitType == UNIT_HERO || unit.unitType == UNIT_ENEMY || unit.unitType == UNIT_NPC;
}

// Picks the list that goes with the unit's type and hands the record to the cell. Without a
// matching record the cell keeps what it shows. A block needs no record, since the grid itself
// tells all that is used.
static void RefreshUnit(WCUnitGrid& cell, const msg::WarChessGrid& told, const msg::WarChessUnit& unit,
                        const msg::WarChessRefreshMap& map) {
  if (IsPiece(unit)) {
    if (const auto hero = RecordFor(map.heroDatas, unit)) cell.RefreshGrid(*hero);
  } else if (unit.unitType == UNIT_BLOCK) {
    cell.RefreshGrid(told);
  } else if (unit.unitType == UNIT_CHEST) {
    if (const auto chest = RecordFor(map.chestDatass, unit)) cell.RefreshGrid(chest);
  } else if (unit.unitType == UNIT_BUFF) {
    if (const auto buff = RecordFor(map.buffDatass, unit)) cell.RefreshGrid(buff);
  }
}

// Applies a partial map: cells that it does not name stay as they are, and a null map changes
// nothing.
void WarChessCopyManager::RefreshMap(msg::Ref<msg::WarChessRefreshMap> map) {
  if (!map) return;
  for (const auto& told : map->grids) {
    WCUnitGrid* cell = unitManager->GetGrid(told->pos);
    if (!cell) continue;
    // Emptied before the units are applied. If a cell shows a hero and is now told to hold just a
    // chest, the hero goes first and the chest is then drawn; with no units told, the clearing is
    // all that happens.
    if (cell->IsHaveHero() && !Find(told->unitData, IsPiece)) cell->SetUnitHero(nullptr);
    for (const auto& unit : told->unitData) RefreshUnit(*cell, *told, *unit, *map);
  }
}

// Moves the piece from cell to cell in the board's records at once, while the walk, if there is
// one, is shown by the piece's own state machine. Where IsHero() holds no walk is started here;
// just the pending operation and the drawn path are closed.
void WarChessCopyManager::OnMoveChess(const msg::SCWarChessMoveChess& moved) {
  WCUnitGrid *from = unitManager->GetGrid(moved.srcPos), *to = unitManager->GetGrid(moved.tarPos);
  if (WCUnitHero* hero = from && to && from->IsHaveHero() ? from->GetHero() : nullptr) {
    if (hero->IsHero()) {
      operateManager->OnOperateComplete();
      pathDrawManager->HidePath();
    } else if (moved.warchessGoords.empty()) {
      OnAIPlayEnd();  // it stays where it is, so no arrival will tell
    } else {
      // The path comes before the switch, so that the Move state has it from its start.
      hero->Fsm.SetMovePath(moved.warchessGoords);
      hero->SwitchState(WCHeroState::Move);
    }
    // Clear first, then set: if both positions are the same cell, the other order would leave it
    // empty.
    from->SetUnitHero(nullptr);
    to->SetUnitHero(hero);
  }
  // Comes after the piece has changed cells, so the server's map is compared with the new places
  // and has the last word.
  RefreshMap(moved.refreshMap);
}

// The direction is target minus origin: from (1, 0, 0) to (3, 0, 0) gives (2, 0, 0). The same cell
// twice would give a zero vector, which points nowhere, so the caller leaves that case out.
static void TurnTo(const WCUnitHero& hero, const WCUnitGrid& from, const WCUnitGrid& to) {
  hero.heroBehaviour->SetDirection(to.position - from.position);
  hero.heroBehaviour->SetTransform();
}

// Shows what a piece does on its cell or to another. With a skill and a battle to show it, the
// outcome is held back and Release starts the display; OnBattleDisplayEnd finishes the work later.
// Otherwise the turn is settled here at once.
void WarChessCopyManager::OnOperateChess(const msg::SCWarChessOperateChess& operated) {
  operateManager->OnOperateComplete();
  const WCUnitGrid *from = unitManager->GetGrid(operated.srcPos), *to = unitManager->GetGrid(operated.tarPos);
  if (!from || !to) return;
  mapManager->HideLastArea();
  if (!from->IsHaveHero()) return;
  WCUnitHero& actor = *from->hero;
  if (operated.skillId == 0 || !CurrentBattle()) {  // it waits, or nobody could show what it does
    OnAIPlayEnd();
    RefreshMap(operated.refreshMap);
    return SelectRandomIdleHeroGrid();
  }
  if (from != to) {
    TurnTo(actor, *from, *to);
    if (to->IsHaveHero()) TurnTo(*to->hero, *to, *from);
  }
  // From here until OnBattleDisplayEnd, EndCopy notes the end of the copy but does not switch to
  // it, so the result page cannot cover the blow.
  IsFighting = true;
  warChessData->refreshMap = operated.refreshMap;  // held back until all was shown
  if (!actor.IsHero()) {
    WarChessCameraInput::Instance().FoucusToTarget(&actor.heroBehaviour->node);
    // A skill used on an empty cell or on the actor's own camp is not announced and is released
    // straight away.
    const bool isBlow = to->IsHaveHero() && to->hero->camp != actor.camp;
    // The coroutine gets its own copy of the message, because it reads it again a second after
    // this handler has returned.
    if (isBlow) return void(warChessRoot->Run(AnnounceBlow(operated)));
  }
  Release(operated);
}

// Whichever page is open by then: only the board's shows who strikes whom.
Routine WarChessCopyManager::AnnounceBlow(msg::SCWarChessOperateChess operated) {
  constexpr float announcedFor = 1;
  EventManager::TriggerEvent(CommonEvent::ON_WC_RELEASE_SKILL_PREPARE, operated);
  co_await Seconds(announcedFor);
  Release(operated);
}

// Needs a tarPos that has a cell, which OnOperateChess has checked before either way leads here.
// It just starts the display; ON_WC_BATTLE_DISPLAY_END brings control back.
void WarChessCopyManager::Release(const msg::SCWarChessOperateChess& operated) const {
  const WCUnitGrid* target = unitManager->GetGrid(operated.tarPos);
  EventManager::TriggerEvent(CommonEvent::ON_WC_RELEASE_SKILL, operated, warChessData->mapId, target->position);
}

void WarChessCopyManager::OnBattleDisplayEnd() {
  using enum WarChessCopyState;
  IsFighting = false;
  ResetHero();
  // Messages that came during the display may have set this to End or LevelUp without switching
  // the state machine. If neither did, play goes on with the held-back map.
  const auto next = warChessData->currState;
  if (next != End && next != LevelUp) return DealyRefresh();
  // A waiting upgrade goes before the end. If one blow both raises a hero's level and ends the
  // copy, LevelUp is entered first, and OnPlayEnd leads on to End when its page closes.
  warChessStateFsm->SwitchState(warChessStateFsm->upgradeMsg ? LevelUp : End);
}

// The map is taken out as it is applied, so it cannot be applied twice, and null is fine when
// nothing was held back. The next hero is chosen on the refreshed board, and the server hears last
// that all was shown.
void WarChessCopyManager::DealyRefresh() {
  RefreshMap(std::exchange(warChessData->refreshMap, nullptr));
  SelectRandomIdleHeroGrid();
  OnAIPlayEnd();
}

// Where they stand on the board, after a duel elsewhere.
void WarChessCopyManager::ResetHero() {
  for (WCUnitHero* hero : unitManager->GetHeroList()) {
    hero->ResetPosition();
    // The dead are put back in position too, but their hero visibility is left as it was.
    if (hero->IsAlive()) hero->heroBehaviour->SetHeroVisible(true);
    hero->heroBehaviour->SetVisible(true);
  }
}

// Answers BeginFight. Units of type UNIT_HERO are first put on their cells through
// RefreshGridHero, then the whole map is applied as usual. At the end the marks of the starting
// cells give way to those of the winning cells.
void WarChessCopyManager::OnTeamPlaced(const msg::SCWarChessHeroChange& changed) {
  if (!changed.refreshMap) return;
  const auto& map = *changed.refreshMap;
  for (const auto& told : map.grids) {
    WCUnitGrid* cell = unitManager->GetGrid(told->pos);
    for (const auto& unit : told->unitData) {
      const auto record = cell && unit->unitType == UNIT_HERO ? RecordFor(map.heroDatas, *unit) : nullptr;
      if (record) cell->RefreshGridHero(*record);
    }
  }
  RefreshMap(changed.refreshMap);
  SetBornGridEffect(false);
  SetWinSpecialGridEffect(true);
}

// Notes whose turn it is before SwitchState(), which takes no argument and has to find the state
// in the copy's data. A roundTurn that is neither red nor blue leaves currState alone, yet the
// switch, the event and the refresh still follow.
void WarChessCopyManager::OnRoundTurnRes(const msg::SCWarChessRoundTurnRes& turn) {
  using enum msg::WarChessRoundTurnEnum;
  warChessData->round = turn.round;
  warChessData->currRound = turn.roundTurn;
  if (turn.roundTurn == TURN_RED) {
    warChessData->currState = WarChessCopyState::RedRound;
    // This runs alongside: the handler goes on to switch the state and refresh the board, while
    // the server is told of the end after the effect.
    warChessRoot->Run(PlayRoundEffect(CommonEffectResId::WC_Round_Enermy));
  } else if (turn.roundTurn == TURN_BLUE) {
    warChessData->currState = WarChessCopyState::BlueRound;
    warChessRoot->Run(PlayRoundEffect(CommonEffectResId::WC_Round_Begin));
  }
  SwitchState();
  EventManager::TriggerEvent(CommonEvent::ON_WC_ROUND_CHANGE);
  RefreshMap(turn.refreshMap);
}

// The copy goes on after it, also where it could not be shown.
Routine WarChessCopyManager::PlayRoundEffect(CommonEffectResId effectId) {
  mapManager->HideLastArea();
  const auto effect = CommonEffectManager::Instance().PlayEffectImmediate(effectId, &UIEffectManager::Instance().node);
  co_await Until{[&] { return effect->IsComplete(); }};
  OnAIPlayEnd();
  // The lesson moves on before a hero is chosen, since the choice below asks whether the lesson
  // wants heroes placed.
  warChessRoot->guideManager->OnNextStep();
  SelectRandomIdleHeroGrid();
  ResetHero();
}

// The result is stored before EndCopy, which may open the result page at once, and that page is
// filled from these fields.
void WarChessCopyManager::OnFightRes(const msg::SCWarChessFightRes& result) {
  warChessStateFsm->fightResultWinCamp = result.winCamp;
  warChessStateFsm->fightResultRewards = result.rewards;
  EndCopy();
}

void WarChessCopyManager::OnSkipChapter(const msg::SCWarChessSkipChapter& skipped) {
  // The message for a skip names no winner. 0 is the value that EndCopy counts as a win, so a
  // skipped chapter is recorded as won.
  warChessStateFsm->fightResultWinCamp = 0;
  warChessStateFsm->fightResultRewards = skipped.rewards;
  warChessStateFsm->heroSummaryUpgradeDatas = skipped.heroSummaries;
  EndCopy();
}

// Ends the copy for a fought result and a skip alike. If winCamp 0 arrives during a blow,
// currState becomes End and the win is recorded right away, but the page waits for
// OnBattleDisplayEnd.
void WarChessCopyManager::EndCopy() {
  warChessData->currState = WarChessCopyState::End;
  if (!IsFighting) SwitchState();
  if (warChessStateFsm->fightResultWinCamp == 0) WCChapterData::Instance().OnResultWin(warChessData->chapterId);
}

// Keeps the upgrade and marks the state; the page opens later, when the display ends. During
// BlueRound, recordState becomes BlueRound and currState LevelUp, and OnPlayEnd goes back to
// BlueRound.
void WarChessCopyManager::OnHeroUpgrade(const msg::SCWarChessHeroUpgrade& upgrade) {
  warChessStateFsm->upgradeMsg = upgrade;
  auto& next = warChessData->currState;
  // A further upgrade before the page closes must not record LevelUp itself, or OnPlayEnd would
  // return to LevelUp instead of the round.
  if (next != WarChessCopyState::LevelUp) warChessStateFsm->recordState = next;
  next = WarChessCopyState::LevelUp;
}

// The purchase counts even if the hero has no entry in heroHps; then there is nothing to heal.
// Otherwise the whole record is replaced, with per at 1. The hero need not be on the board, so its
// display is refreshed just if it is found there.
void WarChessCopyManager::OnBuyHp(const msg::SCWarChessBuyHp& bought) {
  ++warChessData->curBuyHpTimes;
  const auto hurt = warChessData->heroHps.find(bought.heroId);
  if (hurt == warChessData->heroHps.end()) return;
  hurt->second = msg::WarChessHeroHp{.per = 1, .heroId = bought.heroId};
  EventManager::TriggerEvent(CommonEvent::ON_WC_HERO_HEALED);
  if (auto* hero = Find(unitManager->GetCampHero(warChessData->playerCamp), &WCUnitHero::heroId, bought.heroId)) {
    hero->RefreshUI();
  }
}

// While the player has no piece in hand: the one that they had last, or the first that has yet to act.
void WarChessCopyManager::SelectRandomIdleHeroGrid() {
  if (!IsPlayerRound() || operateManager->IsExsitOperateGrid()) return;
  WCUnitHero* hero = lastSelectHero && lastSelectHero->IsCanOperate(false) ? lastSelectHero.Get() : GetIdleHero();
  // During the lesson its own hero overrides both choices above, even if another could still act.
  if (IsPlacingHeroes()) hero = unitManager->GetPlayerHeroById(TableConfig::WarChessGuideDragHero);
  if (!hero || !hero->grid) return;
  WarChessCameraInput::Instance().FoucusToTarget(&hero->grid->gridBehaviour->node);
  // Goes through the cell's click, so the choice takes the same way as a tap on that cell.
  hero->grid->gridBehaviour->OnGridClick();
}

// Leaves just the duel's units in sight, without their board UI, and clears the marks. Passing
// null to OnGridClick means that no cell is chosen. ResetHero shows the pieces again afterwards.
void WarChessCopyManager::OnSinglePkReady(const std::vector<int64_t>& unitIds) {
  for (WCUnitHero* hero : unitManager->GetHeroList()) {
    const bool fights = std::ranges::count(unitIds, hero->unitId) > 0;
    hero->heroBehaviour->SetHeroVisible(fights);
    hero->heroBehaviour->SetActorRootVisible(fights);
    hero->heroBehaviour->SetUIVisible(false);
  }
  mapManager->HideLastArea();
  OnGridClick(nullptr);
  SetWinGridVisible(false);
}

void WarChessCopyManager::OnHeroCanBeAttack(const std::vector<WCUnitGrid*>& grids, WCSkillSelectHeroType type) {
  if (warChessData->round < 1) return;
  // The old marks go first, so the new ones replace them; an empty list just clears.
  HideAttackState();
  for (const WCUnitGrid* cell : grids) {
    if (!cell->IsHaveHero()) continue;
    const bool isEnemy = cell->hero->unitType == UNIT_ENEMY;
    // For Enermy both sides are true for a UNIT_ENEMY piece, so enemies are marked. For a type
    // other than All and Enermy the right side is false, so the others are marked, NPCs included.
    const bool isMeant = type == WCSkillSelectHeroType::All || isEnemy == (type == WCSkillSelectHeroType::Enermy);
    if (isMeant) cell->hero->heroBehaviour->SetBeAttackState(true);
  }
}

void WarChessCopyManager::OnBuffChange(BattleBuffBase* buff, bool isAdd) {
  WCUnitHero* hero = buff && buff->mounter ? unitManager->GetHero(buff->mounter->uid) : nullptr;
  if (hero) hero->heroBehaviour->OnBuffChange(buff, isAdd);
}

void WarChessCopyManager::OnSummonLoaded(int64_t unitId) {
  // The unit may already be gone from the battlefield. The coroutine gets a Handle, so that it can
  // notice if the unit goes while it waits.
  if (BattleHero* summoned = Battlefield::Unit(unitId)) warChessRoot->Run(TakeOverSummon(*summoned));
}

// One whose arrival has no animation may still be flying in.
Routine WarChessCopyManager::TakeOverSummon(Handle<BattleHero> summoned) {
  // With a SUMMON clip it is taken over at once; without one it gets a second to arrive.
  if (!AnimatorCtrl::IsAniClipExist(summoned->GetAnimator(), AniName::SUMMON)) co_await Seconds(1);
  // Looked up after the wait, as both the summoned unit and its piece may have vanished by then.
  // Nothing is recorded in that case.
  WCUnitHero* hero = summoned ? unitManager->GetHero(summoned->uid) : nullptr;
  if (!hero) co_return;
  battleHeroDicts[hero->unitId] = summoned->node;
  hero->OnBattleHeroLoaded(summoned->node);
  hero->heroBehaviour->RefreshBattleHero(*summoned);
}
