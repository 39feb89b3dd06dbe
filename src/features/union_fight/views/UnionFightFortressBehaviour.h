#pragma once
#include "features/union_fight/views/entities/UFFortressEntity.h"
#include "features/union_fight/views/UnionFightObjBehaviourBase.h"
#include "framework/time/PassiveTimer.h"

class UnionFightFortress;

// A fortress: its model, which may change its kind, the flags of its camp, and the marks on it.
class UnionFightFortressBehaviour : public UnionFightObjBehaviourBase {
 public:
  Handle<UFFortressEntity> fortressEntity;
  bool justNowOccupy = false;  // for a moment after it was taken

  void ChangeCamp(msg::USFCampType camp);
  void SetActiveEffectActive(const UFBuffCollection& buffs);
  void SetTargetPosEffect(bool shown);  // the own ship sails there
  void SetBeAttackedEffect(bool shown);
  void SetSelfPosEffect(bool shown);  // the own ship lies there
  void SetOccupyEfect();              // its camp has just taken it

  void SetData(UnionFightObjBase& logicObj) override;
  void Load() override;  // anew for another kind; the old model stays until the new one is there
  void Unload() override;
  void SetDirection(const Vec3& direction) override;
  Vec2 GetSceneUIBoundingSize(SceneUI& panel) const override;
  void SetSceneUIRootCenter() override;
  void OnFrame() override;

 private:
  using Mark = std::shared_ptr<CommonEffect>;

  void DoInit() override;
  void SyncModelOffset();
  void DropOldModel();
  void ShowMark(Node& anchor, Mark& mark, CommonEffectResId effect, bool shown);
  void CheckWarCloud();

  Ui<Node> _beAttackedEffectAnchor{this, "beAttackedEffectAnchor"};
  Ui<Node> _targetPosEffectAnchor{this, "targetPosEffectAnchor"}, _campFlagEffectAnchor{this, "campFlagEffectAnchor"};
  Handle<UFFortressEntity> preFortressEntity;
  Handle<UnionFightFortress> _fightFortress;
  Mark _beAttackedEffectObj, _targetPosEffectObj, _campEffect;
  Vec3 _modelOffset;
  PassiveTimer _checkWarCloudTimer{1};
};
