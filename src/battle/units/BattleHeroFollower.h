/*
 * Declares the component that carries one buff's model for one owner. The owner calls Init and
 * then LoadResource, and calls Clear before destroying the node, so that the model and the load
 * references are given back.
 */
#pragma once
#include "battle/units/BattleHero.h"

struct TableBuffViewSummon;

// The table's standPosType is cast straight to this, so the order is fixed: ON_TARGET is 0 and
// ON_ATTACK_MAIN_TARGET is 4.
enum class SFStandPosType { ON_TARGET, RELATIVE_TARGET, TARGET_CAMP, TARGET_ENEMY_CAMP, ON_ATTACK_MAIN_TARGET };

// A model that a buff sets beside a unit, and which moves as the unit does.
class BattleHeroFollower : public Component {
 public:
  void Init(BattleHero& hero, int buffSummonId, BattleHero* mainTarget, std::string_view defaultAni);
  void LoadResource();
  bool IsLoadResourcecomplete() const;
  bool isLoaded() const { return loadState == UnitLoadState::Loaded; }
  void OnLoadResourceComplete();
  void ResetFollowerModelTrans();
  void Clear();
  void OnFrame() override;

  void OnAnimPlay(const std::string& aniName);
  void ScaleOff();
  void ScaleOn();
  void OnGrabOn() { ScaleOff(); }
  void OnSpecialCameraOn(bool isSelf);
  void OnSpecialCameraOff();

  bool IsShowInSpecialCamera() const;
  bool IsBindInModel() const;
  bool IsInvolvedByCameraWhenSkillCast() const;
  int GetBuffSummonId() const;
  ModelItem GetModelItem() const;

  // attackMainTarget may be none; only ON_ATTACK_MAIN_TARGET stands on it.
  Handle<BattleHero> ownHero, attackMainTarget;
  const TableBuffViewSummon* dictBuffSummon = nullptr;  // an empty row for an unknown id
  // None before loading ends or when it failed, and possibly shared with other followers if the
  // row is static.
  Handle<Node> instModel;
  bool isScaleOff = false;

 private:
  void TakeModel();
  void Appear(ModelRenderKit& kit);
  void Play(std::string_view aniName);
  void GiveModelBack();
  void StandOnBone(const BattleHero* bearer);
  void StandInCamp(FightCampEnum camp);
  void ScaleTo(Vec3 scale);

  std::string defaultAniName;
  float modelScale = 1;
  UnitLoadState loadState = UnitLoadState::NotLoaded;
  HeldLoadEvents resLoadEvents;
  bool isInSpecialCamera = false, isInSpecialCamera_self = false;
};
