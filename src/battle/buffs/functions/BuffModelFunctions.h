#pragma once
#include "battle/buffs/IBuffFunction.h"
#include "render/models/ModelTaskManager.h"

class ModelRenderKit;

// Buffs that change the unit's model, or where it stands. A fashion may have its own models, materials and skins.

class BuffTransferFunction : public BuffFunctionOf<BuffFunctionType::Transfer> {
 public:
  void OnBuffMount() override;
  void OnBuffUnmount() override;

 private:
  std::optional<int> cacheModelId;  // while it wears another
};

// Shows the changes of place that come with the buff: each unit leaves an effect behind and is at its new place.
class BuffTransferPositionFunction : public BuffFunctionOf<BuffFunctionType::TransferPos> {
 public:
  static constexpr float delayTickNum = 0.05f;
  void OnBuffMount() override;
  void Tick() override;

 private:
  std::vector<Handle<BattleHero>> infHeros;
  float tickNum = 0;
  bool isEffect = false;
};

// Waits until its materials and the model are loaded.
class BuffMaterialTransFunction : public BuffFunctionOf<BuffFunctionType::MaterialTrans> {
 public:
  void OnBuffMount() override { isHaveMountFun = true; }
  void OnBuffUnmount() override;
  void Tick() override;

 private:
  static bool CheckBuffMount(std::span<const std::string_view> materialTransInfo);

  ModelTasks transOut;
  bool isHaveMountFun = false;
};

class BuffSkinTransFunction : public BuffFunctionOf<BuffFunctionType::SkinTrans> {
 public:
  void OnBuffMount() override;
  void OnBuffUnmount() override;

 private:
  ModelTask transTask;
};

class BuffModelTransparentFunction : public BuffFunctionOf<BuffFunctionType::ModelTransparent> {
 public:
  void OnBuffMount() override;
  void OnBuffUnmount() override;

  // Of all models that the unit may wear. The effects on them are hidden from the one to the other.
  static std::vector<ModelRenderKit*> KitsOf(const BattleHero& unit);
  static void FadeOut(BattleHero& unit, float value, float seconds);
  static void FadeIn(BattleHero& unit, float seconds);
  static void HoldTransparency(BattleHero& unit, bool holds);  // against any other fade
  static void Unveil(BattleHero& unit, float seconds);         // whatever buffs have done to it
};
