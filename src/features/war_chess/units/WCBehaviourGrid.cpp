/*
 * Dresses a cell with what the server says stands on it and passes taps and dropped heroes on to
 * the copy. `Init` links the cell and creates its entity, which `Load` and `SetData` then rely on.
 * The panel with the frames is opened when first needed. A tap goes through the lesson's hold and
 * the state of the round before the copy hears of it, while a drop completes the exchange that a
 * hero card began.
 */
#include "features/war_chess/units/WCBehaviourGrid.h"

#include "assets/AssetPrefixes.h"
#include "engine/templates/Class.h"
#include "features/rewards/GetPageParam.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/guide/WCGuideManager.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/units/WCUIGrid.h"
#include "features/war_chess/units/WCUnitGrid.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "features/war_chess/WCCopyData.h"
#include "framework/events/EventManager.h"
#include "queries/TableScriptableModelBlo.h"
#include "queries/TableWarChessBlo.h"
#include "ui/pages/PageManager.h"

template ClassInfo& ClassInfo::Of<WCBehaviourGrid>();
static Class<WCBehaviourGrid> warChessGridEntry{"WCBehaviourGrid"};
static Class<WCUIGrid> warChessGridPanelEntry{"WCUIGrid"};

void WCBehaviourGrid::Init(WCUnitGrid& cell) {
  gridLogic = cell;
  gridEntity = WCEntityManager::CreateEntity<WCEntityGrid>(*actorRoot);
  gridEntity->SetData(*this);
  SetPostion(cell.position);
}

void WCBehaviourGrid::Load() { gridEntity->Load(); }

void WCBehaviourGrid::SetData(const msg::WarChessUnit& unitData) {
  using enum msg::WarChessUnitType;
  const int id = unitData.objectId;
  if (unitData.unitType == UNIT_CHEST) return LoadChest(id, unitData.unitState);
  if (unitData.unitType == UNIT_BUFF) {
    // A unit without a row gets effect 0.
    gridEntity->SetEffecctId(FieldOr(TableWarChessBlo::GetWarChessUnit(id), &TableWarChessUnit::effectId, 0));
  } else if (unitData.unitType == UNIT_BLOCK) {
    // A block is found by its place in the chapter, not by its object id; the table's Y is the
    // board's Z.
    const auto* decoration = Find(TableWarChessBlo::GetWarChessMapResources(WarChess().warChessData->chapterId),
                                  &TableWarChessSceneResouce::gridPosX, gridLogic->Node.indexX,
                                  &TableWarChessSceneResouce::gridPosY, gridLogic->Node.indexZ);
    gridEntity->SetSceneResourceId(FieldOr(decoration, &TableWarChessSceneResouce::id, 0));
  }
}

void WCBehaviourGrid::LoadChest(int boxId, int unitState) {
  const auto* box = TableWarChessBlo::GetWarChessRewardBox(boxId);
  const auto* look = box ? TableScriptableModelBlo::GetModelDataById(box->modelId) : nullptr;
  // Without a box or its model there is nothing to play, so the state is not set either.
  if (!look) return;
  gridEntity->LoadModel(AssetPrefixes::simpleModelPrefix + std::string(look->ModelResPath));
  SetChestState(unitState);
}

void WCBehaviourGrid::SetChestState(int state) {
  constexpr const char* animations[] = {"stand", "open", "rest"};
  // The state is the index into the names; one outside 0 to 2 changes nothing.
  if (state < 0 || state >= std::ssize(animations)) return;
  gridEntity->PlayAnimator(animations[state]);
  // A chest loaded as already opened has state 2, so it rests without showing its reward again.
  if (state == 1) Run(ShowChestReward());
}

Routine WCBehaviourGrid::ShowChestReward() {
  co_await Seconds(0.5f);
  const auto& chest = gridLogic->chest;
  // Looked up after the wait, because the chest or its unit may be gone by then.
  const auto* box = chest && chest->unit ? TableWarChessBlo::GetWarChessRewardBox(chest->unit->objectId) : nullptr;
  if (!box) co_return;
  OpenPage("WarChessChestGetPage",
           GetPageParam{.type = GetPageType::WarChessRewards, .rewardList = CommonMethod::ParseItemBase(box->reward)});
}

void WCBehaviourGrid::UnLoadBlockModel() { gridEntity->UnLoadSceneModel(); }

WCUIGrid& WCBehaviourGrid::OpenPanel() {
  // Opened once and kept; later calls get the same panel.
  if (!sceneUI) sceneUI = dynamic_cast<WCUIGrid*>(OpenSceneUI("WCUIGrid"));
  return *sceneUI;
}

void WCBehaviourGrid::SetUIFrameVisible(WCGridFrameType type, bool isShow) {
  // Hiding a frame must not open a panel for a cell that never had one.
  if (!isShow && !sceneUI) return;
  // The type's value is the index, so this order has to match `WCGridFrameType`, and a new type
  // needs its entry here.
  static constexpr void (WCUIGrid::* frames[])(bool) = {&WCUIGrid::SetWalkFrameState, &WCUIGrid::SetAttackFrameState,
                                                        &WCUIGrid::SetSkillFrameState, &WCUIGrid::SetSeclectState,
                                                        &WCUIGrid::SetBornFrameState};
  (OpenPanel().*frames[std::to_underlying(type)])(isShow);
}

void WCBehaviourGrid::SetGuideArrow() {
  // This call also makes sure that `sceneUI` is there for the lines below.
  const Node& frame = OpenPanel().frameTrans();
  Node& arrow = *WarChess().warChessRoot->guideManager->guideArrow;
  arrow.SetActive(true);
  // There is one arrow for the whole board, so it is moved here from wherever it was. Taking over
  // the frame's local place and rotation lays it on this cell's frame.
  arrow.SetParent(&sceneUI->node, Keep::Local);
  arrow.SetLocalPosition(frame.LocalPosition());
  arrow.SetLocalRotation(frame.LocalRotation());
  arrow.SetLocalScale(Vec3::one);
}

Node& WCBehaviourGrid::GetWalkUIFrame() { return OpenPanel().frameTrans(); }

// While the lesson waits for one cell, a chosen piece cannot go anywhere else.
bool WCBehaviourGrid::IsHeldBack() const {
  const WCGuideManager& guide = *WarChess().warChessRoot->guideManager;
  // A `gridId` of 0 or less means that no particular cell is asked for. The hold ends as soon as
  // no piece is chosen, so other cells can then be tapped.
  return guide.isGuiding && guide.gridId > 0 && guide.gridId != gridLogic->gridId &&
         WarChess().operateManager->IsExsitOperateGrid();
}

void WCBehaviourGrid::OnGridClick() {
  if (!gridLogic || IsHeldBack()) return;
  // Sent before the round is checked, so listeners hear of taps that the copy does not act on.
  EventManager::TriggerEvent(CommonEvent::ON_WC_Grid_Click, gridLogic.Get());
  // Before the copy begins any tap counts; afterwards it must be the player's round with no fight
  // going on.
  if (!WarChess().IsReadyState() && (!WarChess().IsPlayerRound() || WarChess().IsFighting)) return;
  WarChess().OnGridClick(gridLogic);
  SetUIFrameVisible(WCGridFrameType::Select, true);
}

void WCBehaviourGrid::DragHeroIconToGrid() {
  if (!gridLogic || !WarChess().IsReadyState()) return;
  // During the lesson a drop cannot push out a hero who already stands here.
  if (WarChess().warChessRoot->guideManager->isGuiding && gridLogic->IsHaveHero()) return;
  // The card's `PickUp` has put the hero's id in the same data, so both halves are there when the
  // exchange starts.
  WarChess().substituteData.targetGridId_A = gridLogic->gridId;
  WarChess().SubstituteHeros();
}
