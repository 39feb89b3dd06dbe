#pragma once
#include "engine/looks/SkinnedRenderer.h"
#include "engine/templates/Links.h"
#include "render/effects/ParticleCtrl.h"
#include "render/models/IModelRenderKitFunction.h"

class ModelMaterialKit;
class ModelTransparentKit;
struct TableSailorModel;

using SkinnedRenderers = std::vector<Handle<SkinnedRenderer>>;

enum class ShadowSwitch { NotInit, On, Off };

struct SkinMeshRenderDefaultInfo {
  Handle<SkinnedRenderer> renderer;
  std::shared_ptr<Material> defaultMaterial;
};

// On the root of every hero, monster and ship: all that the game does with a loaded model goes through it.
//   auto& kit = ModelRenderKit::Of(*model, modelId);
//   kit.Initialize();
//   kit.PlayParticle(id, "buffa");  kit.GetModelInVisibleKit()->TransparentValue(0, 0.5f);
//   kit.UnInitialize();             // before the model goes back to its pool
class ModelRenderKit : public Component {
 public:
  // The kit of a model. A node that is none gets one, and a `SailorAnimation` if it has an animator. `modelId` counts
  // where the model does not name its own.
  static ModelRenderKit& Of(Node& model, int modelId);

  Links<Handle<Node>> model{this, "model"};
  Setting<int> modelId{this, "modelId"};
  Setting<bool> isHighQuality{this, "isHighQuality"};
  Links<SkinnedRenderers> allRenderes{this, "allRenderes"};  // where the template names none: all below
  Links<SkinnedRenderers> curRenders{this, "curRenders"};
  Setting<Renderer::MaterialList> allInvolveMaterials{this, "allInvolveMaterials"};
  std::vector<SkinMeshRenderDefaultInfo> defaultMaterialInfo;
  Handle<Node> reflectModel;  // a mirrored copy, which its owner sets and clears

  void Initialize();
  void UnInitialize();

  template <class T>
  T* GetModelFunction() const;  // none while the kit is not initialized
  ModelTransparentKit* GetModelInVisibleKit() const;
  ModelMaterialKit* GetModelMaterialKit() const;

  // Never none: an unknown bone is the model's root, an empty name the default bone.
  Node* GetBoneByName(std::string_view boneName) { return Bone(bones, node, boneName); }
  Node* GetReflectBoneByName(std::string_view boneName);
  Node* GetDefaultFoundBone() { return GetBoneByName({}); }
  Node* GetDefaultReflectFoundBone() { return GetReflectBoneByName({}); }
  Node* GetModelSubTransformByName(const Node& trans, std::string_view transName) const;
  void ForgetBone(const std::string& boneName) { bones.found.erase(boneName); }  // which is about to go

  // Sizes are 0 for a model without a row.
  const TableSailorModel* DictData() const;
  float ModelHeight() const;
  float ModelStandHeight() const;
  float ModelRaidus() const;
  Vec3 GetHUDPosition() const;  // as the UI's camera sees the top of the model
  Vec3 GetReflectHUDPosition() const;

  // These change each renderer's own material, never one that other models share.
  void ChangeRenderMaterialArgs(PropertyId argsName, float value);
  void ChangeRenderMaterialArgs(PropertyId argsName, const Color& value);
  float GetRenderMaterialArgs(PropertyId argsName);
  void ChangeRenderMaterialTintColor(const Color& color);
  void ChangeRenderMaterialToGray() { SetGray(true); }
  void RevertRenderMaterialFromGray() { SetGray(false); }

  void SetShadow();
  static void ResetBlendShape(SkinnedRenderer& renderer);
  SkinnedRenderer* GetRenderer(std::string_view renderName) const;
  std::shared_ptr<Material> GetMaterial(std::string_view materialName) const;
  static std::string GetRenderPreSingal(std::string_view renderName);  // "body" of "body_02"
  auto Renderers() const {                                             // those of `allRenderes` that still exist
    return *allRenderes | std::views::filter(&Handle<SkinnedRenderer>::Get) |
           std::views::transform(&Handle<SkinnedRenderer>::Get);
  }

  // None for an unknown effect, and while the kit is not initialized.
  template <class T = NormalParticleCell>
  T* PlayParticle(int particleId, std::string_view boneName = {}, Vec3 offset = {}, Vec3 euler = {},
                  int layer = layers::SceneParticle, std::string_view args = {}) {
    ParticleCtrl* ctrl = GetParticleCtrl();
    return ctrl ? ctrl->PlayParticle<T>(particleId, boneName, offset, euler, layer, args) : nullptr;
  }
  void RemoveParticle(ParticleObj* particleObj);
  ParticleCtrl* GetParticleCtrl() const;

  // The effects that the model's row lets it carry. Some show only where the owner allows it.
  bool isShowSceneParticle() const { return showsSceneParticle; }
  void SetShowSceneParticle(bool value);
  void OnShowSceneParticleValueChange();
  void OnSceneModelLoaded() { SetupModelParticles(); }
  void SetupModelParticles();
  void ClearModelParticles();

  // Starts the skin switches, effects and material transitions that belong to an animation.
  void OnBodyAnimationPlay(const std::string& aniName);
  std::vector<ParticlePlaying> CalcTransParticle(int modelId, std::string_view aniName);  // those that end with it

  void OnCreate() override { TakeStock(); }
  void OnFrame() override;
  void OnDestroy() override { UnInitialize(); }

 private:
  struct Bones {
    Handle<Node> root;
    std::map<std::string, Handle<Node>, std::less<>> found;  // the default bone under ""
  };

  void TakeStock();
  Node* Bone(Bones& cache, Node& root, std::string_view boneName);
  void SetGray(bool gray);
  template <class F>
  void EachMaterial(F&& change);
  bool MayShow(int isSceneOnly) const { return isSceneOnly != 1 || showsSceneParticle; }
  void PlayStandingParticles(const TableSailorModel& row);
  void AddTableMaterials(std::string_view additionMaterialArgs);

  std::vector<std::unique_ptr<IModelRenderKitFunction>> functions;
  Bones bones, reflectBones;
  ShadowSwitch shadowSwitch = ShadowSwitch::NotInit;
  bool isIdGiven = false;  // by its owner, who may use the same model for several rows
  bool hasStock = false, isInitialized = false, isShadowFinal = false;
  bool showsSceneParticle = false, isSceneParticleSetuped = false;
  std::vector<ParticlePlaying> modelParticles, animParticleCache;
};
extern template ClassInfo& ClassInfo::Of<ModelRenderKit>();

template <class T>
T* ModelRenderKit::GetModelFunction() const {
  for (const auto& function : functions) {
    if (auto* found = dynamic_cast<T*>(function.get())) return found;
  }
  return nullptr;
}
