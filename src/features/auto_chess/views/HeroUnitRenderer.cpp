/*
 * Shows a piece: its model, its info panel, its star effect and its motions. Connecting loads the
 * model and places it by the kind of cell the piece stands on; disconnecting frees the renderer
 * for another piece. The model loader survives that change and is set up again each time, while
 * the motion controller is made anew. Pieces in the shop hang below the slot of a page and are
 * drawn on the UI layer, all others below the hero root. A renderer can also serve as the ghost of
 * a dragged piece.
 */
#include "features/auto_chess/views/HeroUnitRenderer.h"

#include "features/auto_chess/AutoChessHeads.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/FieldRoot.h"
#include "features/auto_chess/field/GridUnit.h"
#include "features/auto_chess/field/HeroUnit.h"
#include "features/auto_chess/field/PlayerEntity.h"
#include "features/auto_chess/motions/HeroBehaviourCtr.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "features/formations/models/CellModelLoadHelper.h"
#include "framework/effects/CommonEffectManager.h"
#include "queries/AutoChessBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "scene/world_ui/SceneUIManager.h"

HeroUnitRenderer::HeroUnitRenderer() = default;
HeroUnitRenderer::~HeroUnitRenderer() = default;

// The plain cast is right because both ways of connecting store only a HeroUnit. The result is
// null while the renderer rests.
HeroUnit* HeroUnitRenderer::Hero() const { return static_cast<HeroUnit*>(ownerUnit.Get()); }

bool HeroUnitRenderer::StandsOn(std::initializer_list<GridType> areas) const {
  const auto* hero = Hero();
  // A piece without a cell stands nowhere, so the answer is false for every area.
  return hero && hero->mapGrid && std::ranges::count(areas, hero->mapGrid->gridType) > 0;
}

// To a piece and away from it.

void HeroUnitRenderer::OnConnect(BaseUnit* data) {
  const auto* hero = dynamic_cast<HeroUnit*>(data);
  // The owner has to be set before the calls below, which find the piece through Hero().
  ownerUnit = hero ? data : nullptr;
  if (hero) {
    node.SetActive(true);
    node.SetName(hero->ToString());
    RefreshHeroSceneUI();
    SetModelActiveState(!hero->isDeathHide);
  }
  // The empty callback matters: the loader may still hold the one from an earlier use as a
  // preview.
  TakeLoader({});
  if (!hero) return;
  LoadModel();
  RefreshModelTransform();
  // Comes after TakeLoader, which puts the model on the world's layer. A shop cell now moves it to
  // the UI layer, and the reverse order would undo that.
  if (hero->mapGrid) UpdatePosition(hero->mapGrid->position, hero->mapGrid->gridType);
}

void HeroUnitRenderer::OnDisconnect() {
  // Has to come before the base class clears the owner, since StandsOn needs the piece to know its
  // cell. Otherwise the node would stay below the page.
  if (StandsOn({GridType::ShopGrid})) ReturnToField();
  if (const auto effect = std::exchange(starEffect, nullptr)) effect->Clear();
  heroCtr.reset();
  BaseRenderer::OnDisconnect();
}

void HeroUnitRenderer::OnConnectPreviewModel(HeroUnit* dragged) {
  isPreviewModel = true;
  ownerUnit = dragged;
  TakeLoader({this, &HeroUnitRenderer::ToIdle});
  if (dragged) {
    node.SetActive(true);
    node.SetName(dragged->ToString());
    // The previous piece may have been hidden by its death, which switches off this node and not
    // the renderer's own.
    ModelParent().SetActive(true);
    LoadModel();
    PlaceModel(90);
    // The ghost is placed as if on a fight cell, whatever the real cell is. With the type of a
    // shop cell it would be hung into the slot of the page.
    if (dragged->mapGrid) UpdatePosition(dragged->mapGrid->position, GridType::FightGrid);
  }
  constexpr float ghostly = 0.3f;
  cellModelLoadHelper->SetTransparency(ghostly);
  if (sceneUI) sceneUI->HideUI();
}

void HeroUnitRenderer::OnDisconnectPreviewModel() {
  isPreviewModel = false;
  heroCtr.reset();
  // The loader is kept for the next piece, which would otherwise be seen through as well.
  if (cellModelLoadHelper) cellModelLoadHelper->SetTransparency(1);
  BaseRenderer::OnDisconnect();
}

void HeroUnitRenderer::OnRendererUpdate() {
  if (cellModelLoadHelper) cellModelLoadHelper->Update();
  // The controller is missing while the renderer rests, so only the loader is stepped then.
  if (heroCtr) heroCtr->UpdateState();
}

void HeroUnitRenderer::OnRendererDestroy() {
  if (cellModelLoadHelper) cellModelLoadHelper->UnloadModel();
  cellModelLoadHelper.reset();
}

// Its model.

Node& HeroUnitRenderer::ModelParent() {
  if (!modelParent) modelParent = MakeNode("ModelRoot", &node);
  return *modelParent;
}

void HeroUnitRenderer::TakeLoader(Callback<void()> onLoaded) {
  // Motions start anew with each piece, so a jump or its end callback does not carry over from the
  // one before.
  heroCtr = std::make_unique<HeroBehaviourCtr>(*this);
  heroCtr->SwitchState(HeroBehaviourState::None);
  ModelParent().SetLocalPosition({});  // the piece before may have left in the middle of a hop
  if (!cellModelLoadHelper) {
    auto& loads = FieldRootRenderer::Ins()->loadEventManager;
    cellModelLoadHelper = std::make_unique<CellModelLoadHelper>(ModelParent(), loads, "town");
  }
  // An existing loader still has the callback and the layer of its last use, so both are set every
  // time.
  cellModelLoadHelper->SetOnLoadComplete(std::move(onLoaded));
  cellModelLoadHelper->ResetModelLayer(layers::Models);
}

void HeroUnitRenderer::ToIdle() {
  // A model can finish loading after the preview has ended and its controller is gone.
  if (heroCtr) heroCtr->SwitchState(HeroBehaviourState::Idle);
}

void HeroUnitRenderer::LoadModel() {
  const HeroUnit& hero = *Hero();
  // A piece that belongs to no player has no fashion to look up and gets 0.
  const int64_t player = hero.playerEntity ? hero.playerEntity->playerGuid : 0;
  const int fashion = player ? AutoChessManager::Ins().cacheData.GetPlayerHeroFathionId(player, hero.heroId) : 0;
  cellModelLoadHelper->SetData(hero.heroId, fashion);
  cellModelLoadHelper->LoadModel();
}

void HeroUnitRenderer::RefreshModelTransform() {
  // In the shop, position, scale and angle come from data for each hero, to fit the slot.
  if (StandsOn({GridType::ShopGrid})) {
    Vec3 position, scale, angle;
    AutoChessBlo::GetHeroOffset(Hero()->heroId, position, scale, angle);
    return cellModelLoadHelper->SetModelOffset(position, scale, angle);
  }
  // Own pieces on fight cells and those on enemy cells are turned by 90 and -90 degrees, so they
  // look in opposite directions.
  PlaceModel(StandsOn({GridType::FightGrid})       ? 90
             : StandsOn({GridType::PreChooseGrid}) ? 180
             : StandsOn({GridType::EnemyGrid})     ? -90
                                                   : 0);
}

void HeroUnitRenderer::PlaceModel(float angle) {
  constexpr double sizeInCells = 0.85;
  const int heroId = Hero()->heroId;
  const auto* look = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroId, 0);
  // A ModelScale of 2 and a field scale of 1 give 2 * 0.85 * 1 = 1.7. Without a row for the hero
  // the scale is simply 1, and the other factors are not applied.
  const double scale = look ? look->ModelScale * sizeInCells * AutoChessBlo::GetFieldScale(heroId) : 1;
  cellModelLoadHelper->SetModelOffset({}, Vec3::one * static_cast<float>(scale), {0, angle, 0});
}

void HeroUnitRenderer::UpdateRotation(float angle) {
  if (cellModelLoadHelper) cellModelLoadHelper->SetModelAngle({0, angle, 0});
}

void HeroUnitRenderer::SetModelActiveState(bool active) {
  ModelParent().SetActive(active);
  if (sceneUI) sceneUI->SetVisible(active);
}

// Where it stands.

void HeroUnitRenderer::UpdatePosition(const Vec3& position, GridType gridType) {
  if (!Hero()) return;
  // In the shop the piece has no place of its own in the world; it becomes a child of the cell's
  // node.
  if (gridType == GridType::ShopGrid) return RefreshHeroRootInGrid();
  node.SetPosition(position);
}

void HeroUnitRenderer::UpdatePosition(GridUnit* fromGrid, GridUnit* toGrid, bool refreshModelTransform) {
  if (!Hero() || !toGrid) return;
  auto& manager = AutoChessManager::Ins();
  // Only a move from a cell outside the shop counts. A piece just bought, or one without an
  // earlier cell, is put down without the step that shows it off.
  const bool isMoved = fromGrid && fromGrid->gridType != GridType::ShopGrid;
  if (fromGrid && !isMoved && toGrid->gridType != GridType::ShopGrid) {
    ReturnToField();  // from the slot of a page
    // The panel depends on the piece's own mapGrid, not on toGrid. The piece must therefore
    // already stand on its new cell when this is called; the same goes for RefreshModelTransform
    // below.
    RefreshHeroSceneUI();
  }
  node.SetPosition(toGrid->position);
  if (isMoved || refreshModelTransform) manager.ShotFootPrintEffect(*toGrid);
  if (isMoved) {
    // Pieces that land elsewhere, for instance on a waiting cell, do not ask for the upgrade
    // message.
    if (toGrid->gridType == GridType::FightGrid && manager.currentField) {
      manager.currentField->AutoUpgradeStarMsg(*toGrid);
    }
    ShowUp({});
  }
  if (refreshModelTransform) RefreshModelTransform();
}

void HeroUnitRenderer::RefreshHeroRootInGrid() {
  if (!StandsOn({GridType::ShopGrid})) return;
  cellModelLoadHelper->ResetModelLayer(layers::UI);
  const auto& cell = Hero()->mapGrid->gridUnitRender;
  // Without a renderer the cell has no node to hang below, so the piece keeps its parent.
  if (!cell) return Log::Warning("再一个格子没有连接 渲染器的时候调用了 渲染器逻辑");
  node.SetParent(&cell->node);
  UtilityHelper::Normalize(node);
}

void HeroUnitRenderer::ReturnToField() {
  // The layer is set back even if there is no root to return to, as happens when the field is torn
  // down.
  if (cellModelLoadHelper) cellModelLoadHelper->ResetModelLayer(layers::Models);
  const auto* field = FieldRootRenderer::Ins();
  if (!field || !field->HeroUnitRoot()) return;
  node.SetParent(field->HeroUnitRoot());
  UtilityHelper::Normalize(node);
}

// What is seen around it.

void HeroUnitRenderer::RefreshRenderer() {
  const auto* hero = Hero();
  if (!hero) return;
  if (sceneUI) sceneUI->SetUpStarActive(hero->isShowUpStar);
  RefreshStarEffect();
  if (hero->mapGrid) UpdatePosition(hero->mapGrid->position, hero->mapGrid->gridType);
}

void HeroUnitRenderer::RefreshStarEffect() {
  // A ghost never shows the effect, even if its piece is ready for an upgrade.
  const bool isReady = !isPreviewModel && Hero()->heroEffectType == HeroEffectType::Field3Chess &&
                       StandsOn({GridType::FightGrid, GridType::PreChooseGrid});
  // The effect is started when first needed and kept after that. Later changes only switch its
  // holder on or off, and OnDisconnect clears it.
  if (isReady && !starEffect) {
    starEffect = UtilityHelper::PlayEffect(CommonEffectResId::AC_Hero_Scene_Upgrade, &ModelParent());
  }
  if (Node* holder = starEffect ? starEffect->GetEffectHolder() : nullptr) holder->SetActive(isReady);
}

void HeroUnitRenderer::RefreshHeroSceneUI() {
  if (StandsOn({GridType::ShopGrid})) {
    // The handle is emptied before the panel closes, so nothing reaches a closed panel through it.
    if (const auto panel = std::exchange(sceneUI, nullptr)) panel->Close();
    return;
  }
  constexpr float height = 1.85f;
  // The cast gives null if no panel of this kind was opened, which is why sceneUI is checked
  // wherever it is used.
  sceneUI = dynamic_cast<AutoChessHeroInfoUI*>(
      SceneUIManager::Instance().OpenUI(&node, true, "AutoChessHeroInfoUI", AutoChessHeroArgs{Hero()}));
  if (sceneUI) sceneUI->SetBoundingSize(1, height * 2);
}

void HeroUnitRenderer::PlayEnterFieldEffect() {
  if (StandsOn({GridType::EnemyGrid})) UtilityHelper::PlayEffect(CommonEffectResId::AC_Hero_Enter_Field, &node);
}

void HeroUnitRenderer::OnUpStarBuff() { Run(ShowStarBuff()); }

Routine HeroUnitRenderer::ShowStarBuff() {
  const auto* places = FieldRootRenderer::Ins()->SceneConfig();
  // Without a config there is no delay, and the stars change at once.
  co_await Seconds(places ? *places->showStarBuff : 0);
  OnOffStarBuff();
  // The piece may have left the renderer or its cell during the wait, so both are looked up again.
  if (Hero() && Hero()->mapGrid) AutoChessManager::Ins().ShotStarUpgradeEffect(*Hero()->mapGrid);
}

void HeroUnitRenderer::OnOffStarBuff() {
  if (sceneUI) sceneUI->RefreshStarByChessId();
}

// How it moves.

HeroBehaviourCtr* HeroUnitRenderer::Motions() const {
  // There is no controller while the renderer rests. The motion is then dropped and its end
  // callback is not called, so a caller must not rely on the callback to go on.
  if (!heroCtr) Log::Warning("逻辑异常!heroCtr=null");
  return heroCtr.get();
}
void HeroUnitRenderer::JumpToTarget(const Vec3& targetPos, JumpType jumpType, Callback<void()> jumpEnd) {
  if (auto* motions = Motions()) motions->JumpToPosition({jumpType, targetPos, std::move(jumpEnd)});
}
void HeroUnitRenderer::ShowUp(Callback<void()> end) {
  if (auto* motions = Motions()) motions->ShowUp({std::move(end)});
}
void HeroUnitRenderer::Show(const std::string& animName, Callback<void()> end) {
  if (auto* motions = Motions()) motions->Show({animName, std::move(end)});
}

void HeroUnitRenderer::PlayAnimation(std::string_view anim, float speed) {
  if (!cellModelLoadHelper) return;
  constexpr float fade = 0.15f;
  cellModelLoadHelper->PlayCrossFadeAnim(anim, 0, fade);
  // The speed is set on the animator, so it lasts beyond this animation until it is set again.
  cellModelLoadHelper->PlayAnimatorSpeed(speed);
}
void HeroUnitRenderer::SetAnimSpeed(float speed) {
  if (cellModelLoadHelper) cellModelLoadHelper->PlayAnimatorSpeed(speed);
}
float HeroUnitRenderer::GetAnimationTime(std::string_view anim) const {
  // Without a loader the time is 0, so code that waits for the animation goes on at once.
  return cellModelLoadHelper ? cellModelLoadHelper->GetAnimtionTime(anim) : 0;
}
bool HeroUnitRenderer::IsCanPlayAnim() const { return cellModelLoadHelper && cellModelLoadHelper->IsCanPlayAnim(); }
