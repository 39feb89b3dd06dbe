#pragma once
#include "engine/animation/Curve.h"
#include "features/union_fight/UFSetAndUpdate.h"
#include "features/union_fight/views/entities/UFEntityBase.h"
#include "features/union_fight/views/entities/UFModel.h"

struct TableShipModel;

enum class UFShipModelType { Normal, Death };  // it sails, or is a wreck
enum class UnionFightShipMoveStateEnum { Stand, Run };
enum class UnionFightShipDiveStateEnum { Float, Dive };

class UFShipEntity : public UFEntityBase {
 public:
  void SetData(int shipId, UFShipModelType modelType, float scale = 1);  // for the next load
  void SetAutoCreateModel(bool value) { _autoCreateModel = value; }
  void Load() override;
  void Unload() override;
  void CreateModel();  // once it is loaded

  Node* GetModel() const { return model ? model->Root() : nullptr; }
  ModelRenderKit* GetModelRenderKit() const { return model ? model->Kit() : nullptr; }
  void SetTransparentValue(float from, float target, float duration, const Curve& curve = {});  // 1 is solid
  void SetTransparentValue(float target, float duration);                                       // from where it is
  void PlayAnimation(std::string_view animName);
  void SetShipMoveState(UnionFightShipMoveStateEnum state) { _shipMoveState.SetAndUpdate(state, true); }
  void SetShipDiveState(UnionFightShipDiveStateEnum state) { _shipDiveState.SetAndUpdate(state, true); }

  void OnStart() override { node.SetLayerBelow(layers::Ships); }
  void OnFrame() override;

 protected:
  virtual float ScaleOf(const TableShipModel& look) const;  // in the fight that the ship is made for

 private:
  Routine LoadModel();
  void SetMotion(std::string_view parameter, int value);

  int _shipId = 0;
  UFShipModelType _modelType = UFShipModelType::Normal;
  bool _autoCreateModel = true;
  std::unique_ptr<UFModel> model;
  int _sailorModelId = 0;
  Vec3 _offset;
  float typeScale = 1, _scale = 1;
  std::optional<Vec3> measuredAt;  // where its height was last asked for

  // The two parameters have each other's names in the ships' controllers.
  UFSetAndUpdate<UnionFightShipMoveStateEnum> _shipMoveState{
      [this] { return IsLoaded(); }, [this](auto state) { SetMotion("shipDiveState", std::to_underlying(state)); }};
  UFSetAndUpdate<UnionFightShipDiveStateEnum> _shipDiveState{
      [this] { return IsLoaded(); }, [this](auto state) { SetMotion("shipMoveState", std::to_underlying(state)); }};
};
