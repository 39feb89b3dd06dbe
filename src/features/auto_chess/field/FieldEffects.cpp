/*
 * Shows the effects of the field: rings under cells, the frame of the board, the arrow, short
 * bursts, and the marks and sparks of a hero group. Lasting marks are kept in members, moved from
 * cell to cell and hidden rather than made anew, until ClearAllEffect lets them go. InitArrowMesh
 * must run before group marks can show, as it sets _inBattleFiled. Most functions do nothing when
 * the cell has no renderer.
 */
#include "base/AnyOf.h"
#include "engine/layout/Canvas.h"
#include "engine/layout/Rect.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/GridUnit.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/AutoChessCamera.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "features/auto_chess/views/MeteorEffect.h"
#include "framework/audio/AudioTool.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/tools/CustomMeshBuilder.h"
#include "queries/AutoChessBlo.h"
#include "queries/TableHeroSceneActionBlo.h"
#include "queries/TableSailorModelBlo.h"

using enum CommonEffectResId;

namespace {
using Mark = std::shared_ptr<CommonEffect>;

// A hidden mark is kept and can be shown again by PutUnder; Clear gives it up for good.
void Hide(const Mark& mark) {
  if (mark && mark->GetEffectHolder()) mark->GetEffectHolder()->SetActive(false);
}

void Clear(Mark& mark) {
  if (mark) mark->Clear();
  mark = nullptr;
}

// One mark serves all cells in turn.
void PutUnder(const GridUnit& cell, Mark& mark, CommonEffectResId look) {
  if (!cell.gridUnitRender) return;
  Node& place = cell.gridUnitRender->node;
  // The look counts only when a new effect is made. A mark must therefore be used with one look
  // throughout, which is why the small and the big ring are separate marks.
  if (!mark || !mark->GetEffectHolder()) mark = UtilityHelper::PlayEffect(look, &place);
  // Keeps the local position, so the mark sits in the new cell just as it did in the last one.
  mark->GetEffectHolder()->SetParent(&place, Keep::Local);
  mark->GetEffectHolder()->SetActive(true);
}

void PutRing(const GridUnit* cell, Mark& small, Mark& big) {
  // Both are hidden first, because a move from the bench to the board changes which of the two is
  // used. Without a cell they stay hidden.
  Hide(small);
  Hide(big);
  if (!cell) return;
  if (cell->gridType == GridType::PreChooseGrid) {
    PutUnder(*cell, small, AC_Grid_Frame);
  } else {
    PutUnder(*cell, big, AC_150_zizhouqi_xiaokuai01);
  }
}

void Shoot(const GridUnit& cell, CommonEffectResId effect) {
  if (cell.gridUnitRender) UtilityHelper::PlayEffect(effect, &cell.gridUnitRender->node);
}

std::vector<const HeroUnit*> FightersOf(int acHeroGroup) {
  std::vector<const HeroUnit*> fighters;
  const auto& watched = EntityManager::Ins().currentPlayer;
  if (!watched) return fighters;
  for (const auto& hero : watched->HeroUnits) {
    // Pieces on the bench or in the shop do not count. Callers rely on mapGrid being set for each
    // fighter returned.
    if (!hero->HeroTable || !hero->mapGrid || hero->mapGrid->gridType != GridType::FightGrid) continue;
    const auto groups = AutoChessBlo::ParseGroups(hero->HeroTable->acHeroGroups);
    if (std::ranges::count(groups, acHeroGroup)) fighters.push_back(hero.get());
  }
  return fighters;
}

// Used for making and for updating the arrow, so both give it the same shape.
CustomMeshArgs Arrow(Vec3 from, Vec3 to) {
  constexpr float width = 1, height = 2, bend = 0.5f;
  constexpr int points = 16;
  return {from, to, width, height, bend, points};
}
}

void AutoChessManager::SetFloorEffectSelect(bool active, const GridUnit* gridUnit) {
  // Selection and highlight each have their own pair of rings, so they can show on two cells at
  // once.
  PutRing(active ? gridUnit : nullptr, _floorSelectEff, _floorSelectEffBig);
}

void AutoChessManager::SetFloorEffectHighLight(bool active, const GridUnit* gridUnit) {
  PutRing(active ? gridUnit : nullptr, _floorHighLightEff, _floorHighLightEffBig);
}

void AutoChessManager::SetSqureEffect(bool active) {
  const auto* field = FieldRootRenderer::Ins();
  if (!active || !field) return Hide(_squreEff);
  // Made on first use and placed once; after that it is only switched on and off.
  if (!_squreEff) {
    const auto place = [](Node* area) { area->SetLocalPosition({-5.33f, 0.2f, 1.88f}); };
    _squreEff = CommonEffectManager::Instance().PlayEffectImmediate(AC_Field_Frame, field->SceneEffectRoot(), place);
  }
  if (Node* holder = _squreEff->GetEffectHolder()) holder->SetActive(true);
}

void AutoChessManager::InitArrowMesh(Node& tsm) {
  // The field must exist by now. Only its scene may be missing, and then the arrow gets no
  // material.
  const auto* stage = FieldRootRenderer::Ins()->SceneConfig();
  // Starts with both ends at the origin and hidden, until ChangeMeshPos gives it real ends.
  auto& arrow = CustomMeshBuilder::CreateArcMesh("Arrow", stage ? *stage->arrowMeshMat : nullptr, Arrow({}, {}));
  arrow.node.SetParent(&tsm);
  arrow.node.SetActive(false);
  arrowObj = arrow.node;
  _inBattleFiled = true;
}

void AutoChessManager::ChangeMeshPos(bool active, Vec3 ori, Vec3 tar) {
  if (!arrowObj) return;
  arrowObj->SetActive(active);
  // Hiding the arrow leaves its mesh as it was; the next call that shows it brings new ends.
  if (active) CustomMeshBuilder::UpdateMesh(*arrowObj->Get<MeshRenderer>(), Arrow(ori, tar));
}

void AutoChessManager::ShotStarUpgradeEffect(const GridUnit& gridUnit) { Shoot(gridUnit, AC_Hero_Star_Up); }
void AutoChessManager::ShotAppearEffect(const GridUnit& gridUnit) { Shoot(gridUnit, AC_150_zizhouqi_renwu_xialuo); }
void AutoChessManager::ShotSellChessEffect(const GridUnit& gridUnit) { Shoot(gridUnit, AC_Hero_Sell); }
void AutoChessManager::ShotFootPrintEffect(const GridUnit& gridUnit) {
  const bool isBench = gridUnit.gridType == GridType::PreChooseGrid;
  Shoot(gridUnit, isBench ? AC_Hero_Footprint : AC_150_zizouqi_changjingyanwu);
}

void AutoChessManager::SetSameBuffEffect(bool active, int acHeroGroup) {
  if (!active || !_inBattleFiled) {
    for (Mark& mark : _sameBuffEffect) Clear(mark);
    return _sameBuffEffect.clear();
  }
  const auto fighters = FightersOf(acHeroGroup);
  // The list grows but does not shrink while the effect is on. With 3 marks and 2 fighters, two
  // marks are moved and the third is hidden, ready for a larger group.
  _sameBuffEffect.resize(std::max(_sameBuffEffect.size(), fighters.size()));
  for (size_t i = 0; i < _sameBuffEffect.size(); ++i) {
    if (i < fighters.size()) {
      PutUnder(*fighters[i]->mapGrid, _sameBuffEffect[i], AC_Hero_Same_Buff);
    } else {
      Hide(_sameBuffEffect[i]);
    }
  }
}

void AutoChessManager::ShotFireFlyEffect(Node& root, Node& end, int acGroupId) {
  CoroutineManager::Instance().Run(FlyBoom(root, end, acGroupId));
  AudioTool::Instance().LoadAndPlayAudioEffect("AC_buffActive");
}

// A spark flies from each fighter of the group to its sign on the page.
Routine AutoChessManager::FlyBoom(Handle<Node> root, Handle<Node> end, int acGroupId) {
  constexpr float flight = 0.5f;
  co_await NextFrame();
  // Either node may be destroyed during the wait, which is why they come in as handles.
  if (!root || !end) co_return;
  Vec3 sign = root->ToLocal(end->Position());
  // Flattened, so that the sparks end in the plane of the page where they start.
  sign.z = 0;
  auto* camera = AutoChessCamera::Ins();
  Canvas* page = CanvasOf(*root);
  for (const HeroUnit* hero : FightersOf(acGroupId)) {
    if (!camera || !page || !root->rect || !hero->heroUnitRenderer) continue;
    // From the world to the screen, then into the rect of the root: start and sign must be in the
    // same space. A fighter whose point cannot be converted sends no spark.
    const Vec3 seen = camera->acCamera->WorldToScreen(hero->heroUnitRenderer->node.Position());
    const auto start = ScreenToLocal(*root->rect, seen.XY(), page->PointerCamera());
    if (start) MeteorEffect::GenMeteorEffect(*root, Vec3(start->x, start->y, 0), sign, true);
  }
  co_await Seconds(flight);
  // Checked again after half a second of waiting. The burst plays even if no spark has flown.
  if (end) UtilityHelper::PlayEffect(UI_150_zizhouqi_bao, end);
}

void AutoChessManager::PlayHeroSetSound(int heroId) {
  // Silent during a fight.
  if (cacheData.curServerDataState == msg::AutoChessStateType::AUTO_CHESS_STATE_FIGHTING) return;
  const auto* model = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroId, 0);
  if (!model) return;
  const auto actions = TableHeroSceneActionBlo::GetFormationActions(model->ModelId);
  // With this check there is at least one action to choose from below.
  if (actions.empty()) return;
  AudioTool::Instance().StopEffectMusic();
  const auto* chosen = AnyOf(actions);
  AudioTool::Instance().LoadAndPlayAudioEffect(std::string(chosen->sound));
}

void AutoChessManager::ClearAllEffect() {
  for (Mark* mark : {&_floorSelectEff, &_floorSelectEffBig, &_floorHighLightEff, &_floorHighLightEffBig, &_squreEff}) {
    Clear(*mark);
  }
  // Switching off clears all group marks, so the group number does not matter here.
  SetSameBuffEffect(false, 0);
  if (arrowObj) DestroyNow(arrowObj.Get());
  // From here on SetSameBuffEffect only clears, until InitArrowMesh runs again.
  _inBattleFiled = false;
}
