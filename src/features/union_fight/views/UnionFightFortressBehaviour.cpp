/*
 * Shows a fortress of the sea fight: the model for its kind, the flag of its camp, the marks on it
 * and its fog. SetData comes before Load, which reads the fortress kept there and loads nothing
 * without one. Load only starts a model; OnFrame watches it, and once it is ready sets IsLoaded
 * and destroys the model it replaces. Flag ids and sizes come from the table row that KindOf
 * finds, so each use copes with there being no row. OnFrame also drives the fog check by a timer.
 */
#include "features/union_fight/views/UnionFightFortressBehaviour.h"

#include "base/Clock.h"
#include "base/EnumText.h"
#include "base/Random.h"
#include "engine/templates/Class.h"
#include "features/union_fight/panels/UFSmallPanels.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/entities/UFCannnonFortressEntity.h"
#include "features/union_fight/views/UFBuffWarCloudEffect.h"
#include "framework/effects/CommonEffectManager.h"
#include "queries/TableUnionFightBlo.h"

using enum CommonEffectResId;
using enum msg::USFCampType;
using enum msg::USFFortressType;

static Class<UnionFightFortressBehaviour> fightFortressViewEntry{"UnionFightFortressBehaviour"};

// Null without a fortress, so callers test the result or read a field through FieldOr with a
// default.
static const TableUSFFortressDetail* KindOf(const UnionFightFortress* fortress) {
  return fortress ? TableUnionFightBlo::GetUnionFightFortressDetailByFortressType(fortress->fortressType) : nullptr;
}

void UnionFightFortressBehaviour::DoInit() {
  _checkWarCloudTimer.Update(_checkWarCloudTimer.Interval() * Random::Float());  // not all in one frame
}

void UnionFightFortressBehaviour::SetData(UnionFightObjBase& logicObj) {
  UnionFightObjBehaviourBase::SetData(logicObj);
  // Null when the object is no fortress; the other methods test for that before they use it.
  _fightFortress = dynamic_cast<UnionFightFortress*>(&logicObj);
  node.SetName(fmt::format("UFFortress_{}", logicObj.uid));
}

void UnionFightFortressBehaviour::Load() {
  // Makes OnFrame wait for the new entity. Left true, the handover there would be skipped and the
  // old model would stay.
  IsLoaded = false;
  if (!_fightFortress) return;
  if (const auto* row = _fightFortress->fdict) {
    const auto& offset = row->modelOffset;
    // An offset that has not exactly three numbers counts as zero.
    _modelOffset = offset.size() == 3 ? Vec3{offset[0], offset[1], offset[2]} : Vec3();
    SyncModelOffset();
  }
  // At most one old model is kept. If Load runs again before the last model was ready, the one
  // before that goes now, and the unfinished one becomes the old one.
  DropOldModel();
  preFortressEntity = fortressEntity;
  if (_fightFortress->fortressType == USF_FORTRESS_PAO) {
    fortressEntity = CreateEntity<UFCannnonFortressEntity>();
  } else {
    fortressEntity = CreateEntity<UFFortressEntity>();
  }
  fortressEntity->SetData(_fightFortress->dictId, FieldOr(KindOf(_fightFortress), &TableUSFFortressDetail::id, 0),
                          _fightFortress->camp);
  fortressEntity->Load();
}

void UnionFightFortressBehaviour::DropOldModel() {
  if (preFortressEntity) Destroy(&std::exchange(preFortressEntity, nullptr)->node);
}

// Both models may be there in the middle of a change: the old one is destroyed with its node, the
// current one is told to unload itself.
void UnionFightFortressBehaviour::Unload() {
  DropOldModel();
  if (fortressEntity) std::exchange(fortressEntity, nullptr)->Unload();
  UnionFightObjBehaviourBase::Unload();
}

// The offset is added as it is, not turned with the node, so both roots are placed anew after each
// change of direction.
void UnionFightFortressBehaviour::SyncModelOffset() {
  _uiRoot->SetPosition(node.Position() + _modelOffset);
  _actorRoot->SetPosition(node.Position() + _modelOffset);
}

void UnionFightFortressBehaviour::SetDirection(const Vec3& direction) {
  UnionFightObjBehaviourBase::SetDirection(direction);
  SyncModelOffset();
}

void UnionFightFortressBehaviour::OnFrame() {
  // Runs once for each Load, in the first frame that finds the model ready. Only now may the old
  // model go, or the fortress would vanish for a while.
  if (!IsLoaded && fortressEntity && fortressEntity->IsLoaded()) {
    IsLoaded = true;
    if (_fightFortress) _fightFortress->RefreshFriendNumberUI();
    DropOldModel();
  }
  if (_checkWarCloudTimer.Update(TheClock().delta) > 0) CheckWarCloud();
}

void UnionFightFortressBehaviour::ChangeCamp(msg::USFCampType camp) {
  if (fortressEntity) fortressEntity->ChangeCamp(camp);
  if (_campEffect) std::exchange(_campEffect, nullptr)->Clear();
  const auto* kind = KindOf(_fightFortress);
  // Camps other than red and blue get the neutral flag. Without a row the id is 0, which plays
  // nothing and is logged if there is a fortress.
  const int flag = !kind                   ? 0
                   : camp == USF_CAMP_RED  ? kind->redFlagId
                   : camp == USF_CAMP_BLUE ? kind->blueFlagId
                                           : kind->neutralFlagId;
  if (flag > 0) {
    _campEffect = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId(flag), _campFlagEffectAnchor);
  } else if (_fightFortress) {
    Log::Error("!!!!!!!! Play Camp Effect Error, {} {}", text::NameOf(_fightFortress->fortressType),
               text::NameOf(camp));
  }
}

void UnionFightFortressBehaviour::SetActiveEffectActive(const UFBuffCollection& buffs) {
  if (fortressEntity) fortressEntity->SetFortressBuffData(buffs);
}

// The effect is made the first time the mark is shown and then kept; later calls only switch its
// anchor. Once a mark exists, the effect passed in no longer matters.
void UnionFightFortressBehaviour::ShowMark(Node& anchor, Mark& mark, CommonEffectResId effect, bool shown) {
  anchor.SetActive(shown);
  if (shown && !mark) mark = CommonEffectManager::Instance().PlayEffectImmediate(effect, &anchor);
}

void UnionFightFortressBehaviour::SetTargetPosEffect(bool shown) {
  ShowMark(*_targetPosEffectAnchor, _targetPosEffectObj, UnionSeaFight_Fortress_Target, shown);
}

void UnionFightFortressBehaviour::SetBeAttackedEffect(bool shown) {
  const bool isBase = _fightFortress && _fightFortress->IsBase();
  ShowMark(*_beAttackedEffectAnchor, _beAttackedEffectObj,
           isBase ? UnionSeaFight_MainFortressBeAttacked : UnionSeaFight_FortressBeAttacked, shown);
}

void UnionFightFortressBehaviour::SetSelfPosEffect(bool shown) {
  if (_fightFortress && _fightFortress->friendNumUI) _fightFortress->friendNumUI->SetSelfPosEffectVisible(shown);
}

// The new flag shows after the flash.
void UnionFightFortressBehaviour::SetOccupyEfect() {
  constexpr float momentSeconds = 0.2f;
  if (!_fightFortress) return;
  auto& effects = CommonEffectManager::Instance();
  // The effect may call back after this view has gone, so the anchor is held by a handle and
  // tested each time.
  const auto showFlag = [anchor = Handle<Node>(_campFlagEffectAnchor)](bool shown) {
    if (anchor) anchor->SetActive(shown);
  };
  effects.PlayEffectImmediate(
      _fightFortress->camp == USF_CAMP_RED ? UnionSeaFight_Fortress_Red : UnionSeaFight_Fortress_Blue, _actorRoot,
      [showFlag] { showFlag(false); }, [showFlag] { showFlag(true); });
  if (const auto& panel = _fightFortress->sceneUI) {
    effects.PlayEffectImmediate(UnionSeaFight_Fortress_YiZhanLing, panel->ContentRoot);
  }
  justNowOccupy = true;
  // The view may be destroyed within these 0.2 seconds, hence the handle.
  CallLater(momentSeconds, [view = Handle(this)] {
    if (view) view->justNowOccupy = false;
  });
}

Vec2 UnionFightFortressBehaviour::GetSceneUIBoundingSize(SceneUI&) const {
  // A square with the collision size as its side: 6 gives 6 by 6, and no row gives 0 by 0.
  return Vec2::one * FieldOr(KindOf(_fightFortress), &TableUSFFortressDetail::collisionSize, 0.f);
}

void UnionFightFortressBehaviour::SetSceneUIRootCenter() {
  const auto* kind = KindOf(_fightFortress);
  // A row is found only for a fortress that is there, so the second test may use it. A collision
  // size of 6 raises the root to 3; a base keeps its own height.
  if (kind && !_fightFortress->IsBase()) RaiseUIRoot(kind->collisionSize / 2);
}

// The fog of a tower hides ships from the other camp, and is thin for its own.
void UnionFightFortressBehaviour::CheckWarCloud() {
  if (!_fightFortress || _fightFortress->fortressType != USF_FORTRESS_MIWU || !fortressEntity) return;
  const auto& effects = fortressEntity->GetFortressBuffEffects();
  const auto found = effects.find(UnionSeaFight_WarCloud);
  // The effect may have no object to show yet. Then nothing is set, and the next check tries
  // again.
  Node* shown = found == effects.end() ? nullptr : found->second->GetResObj();
  auto* cloud = shown ? shown->Get<UFBuffWarCloudEffect>() : nullptr;
  if (!cloud) return;
  const auto& fight = UnionFightBattleCtrl::Instance();
  // Viewers, and anyone without an own ship, see the fog as friends do: half transparent and
  // without its collider.
  const bool isFriendly = !fight.SelfPlayer || fight.IsViewer || fight.SelfPlayer->camp == _fightFortress->camp;
  cloud->SetColliderActive(!isFriendly);
  cloud->SetTintColor(Color::white.WithAlpha(isFriendly ? 0.5f : 1), true);
}
