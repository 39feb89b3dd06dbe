/*
 * Gives a model one place for its materials, bones, shadows and a set of function objects. `Of`
 * finds or makes the kit and takes stock of renderers and materials; `Initialize` builds the
 * functions, which `OnFrame` then ticks, and `UnInitialize` takes them down so that a pooled model
 * can be used again. Queries that rest on a function fall back to a plain value while there is
 * none. Bones are searched by name and remembered for each root.
 */
#include "render/models/ModelRenderKit.h"

#include "base/Log.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "engine/templates/Class.h"
#include "queries/TableSailorModelBlo.h"
#include "render/lighting/ShadowManager.h"
#include "render/models/looks/ModelAdditionMaterialKit.h"
#include "render/models/looks/ModelMaterialKit.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "render/models/looks/ModelWudiKit.h"
#include "render/models/parts/ModelBuffMounter.h"
#include "render/models/parts/ModelHudPosManager.h"
#include "render/models/parts/ModelParticlePlay.h"
#include "render/models/parts/ModelSkinRenderCtrl.h"
#include "render/models/SailorAnimation.h"

static Class<ModelRenderKit> modelRenderKitEntry{"ModelRenderKit"};

template <class... Part>
static void MakeFunctions(ModelRenderKit& kit, std::vector<std::unique_ptr<IModelRenderKitFunction>>& functions) {
  (functions.push_back(std::make_unique<Part>(kit)), ...);
}

ModelRenderKit& ModelRenderKit::Of(Node& model, int modelId) {
  if (model.GetBelow<Animator>(true)) model.GetOrAdd<SailorAnimation>();
  auto& kit = model.GetOrAdd<ModelRenderKit>();
  // A kit found with id 0 takes the caller's, and the flag lets later calls change it again: 0
  // becomes 12, then 15. A kit that has another id and no flag keeps its own.
  kit.isIdGiven |= kit.modelId == 0;
  if (kit.isIdGiven) kit.modelId = modelId;
  kit.TakeStock();
  return kit;
}

// Once, and before anything has changed a material.
void ModelRenderKit::TakeStock() {
  if (std::exchange(hasStock, true)) return;
  // A list that is already filled is respected; otherwise all skinned renderers below the node are
  // taken.
  if (allRenderes->empty()) {
    for (auto* renderer : node.GetAllBelow<SkinnedRenderer>(true)) allRenderes.Change().emplace_back(renderer);
  }
  for (auto* renderer : Renderers()) {
    if (renderer->SharedMaterials().empty()) {
      // Gives a bare renderer a plain material, so that there is a default to note and something
      // to change later.
      renderer->SetSharedMaterial(std::make_shared<Material>(Shader::Find(renderer->PlainShader())));
    }
    defaultMaterialInfo.push_back({renderer, renderer->SharedMaterial()});
  }
}

void ModelRenderKit::Initialize() {
  // Makes a repeated call harmless: without it the functions and the animation action would be
  // there twice. On a fresh kit it does nothing.
  UnInitialize();
  TakeStock();
  MakeFunctions<ModelBuffMounter, ModelSkinRenderCtrl, ModelWudiKit, ModelTransparentKit, ModelParticlePlay,
                ModelMaterialKit, ModelHudPosManager, ModelAdditionMaterialKit, ModelReflectHudPosManager>(*this,
                                                                                                           functions);
  // A second pass, after all have been made, so that a function can already look up any other.
  for (const auto& function : functions) function->Initialize();
  if (auto* animation = node.Get<SailorAnimation>()) animation->AddAction({this, &ModelRenderKit::OnBodyAnimationPlay});
  SetShadow();
  isInitialized = true;
}

void ModelRenderKit::UnInitialize() {
  if (!std::exchange(isInitialized, false)) return;
  ClearModelParticles();  // or the next owner of a pooled model would get none
  // All are told before the first is destroyed, so they can still reach each other while they
  // clean up.
  for (const auto& function : functions) function->UnInitialize();
  functions.clear();
  if (auto* animation = node.Get<SailorAnimation>()) {
    animation->RemoveAction({this, &ModelRenderKit::OnBodyAnimationPlay});
    animation->ClearLayerInfo();
  }
  // The next owner's shadows have to be decided anew. `shadowSwitch` stays, as the renderers still
  // carry what it stands for.
  isShadowFinal = showsSceneParticle = false;
}

void ModelRenderKit::OnFrame() {
  // Goes by index and asks for the size each time, because a tick may change the list, which would
  // break iterators.
  for (size_t i = 0; i < functions.size(); ++i) functions[i]->Tick();
  // Asked each frame, since a model may be made before its battle begins or outlive it.
  if (!isShadowFinal) SetShadow();
}

ModelTransparentKit* ModelRenderKit::GetModelInVisibleKit() const { return GetModelFunction<ModelTransparentKit>(); }
ModelMaterialKit* ModelRenderKit::GetModelMaterialKit() const { return GetModelFunction<ModelMaterialKit>(); }

Node* ModelRenderKit::GetModelSubTransformByName(const Node& trans, std::string_view transName) const {
  for (Node* child : trans.Children()) {
    // The child itself comes before what is below it. Each child offers one match; if that lies
    // under a particle effect, the search goes on with the next child.
    Node* found = child->Name() == transName ? child : child->FindDeep(transName);
    if (!found) continue;
    const std::string path = found->Path();
    if (!path.contains("particle")) return found;
    Log::Error("特效中包含与骨骼点同名的transform，boneName：{} 特效HierarchyPath:{}", transName, path);
  }
  // Never null: a missing bone gives the kit's own node, even if the search began at another root.
  return &node;
}

Node* ModelRenderKit::Bone(Bones& cache, Node& root, std::string_view boneName) {
  // Entries hold for one root only, so another model in its place empties the cache.
  if (cache.root != &root) cache = {root, {}};
  // A remembered bone may have been destroyed since; then it is searched again.
  if (const auto known = cache.found.find(boneName); known != cache.found.end() && known->second) return known->second;
  // An empty name means the default bone of the model's table row. If there is none either, the
  // kit's own node serves. The result is stored under the name that was asked for.
  const auto name = boneName.empty() ? FieldOr(DictData(), &TableSailorModel::DefaultFoundBone, "") : boneName;
  return cache.found[std::string(boneName)] = name.empty() ? &node : GetModelSubTransformByName(root, name);
}

Node* ModelRenderKit::GetReflectBoneByName(std::string_view boneName) {
  // Without a reflection the model's own bones answer.
  return reflectModel ? Bone(reflectBones, *reflectModel, boneName) : GetBoneByName(boneName);
}

const TableSailorModel* ModelRenderKit::DictData() const { return TableSailorModelBlo::GetTableSailorModel(modelId); }
float ModelRenderKit::ModelHeight() const { return FieldOr(DictData(), &TableSailorModel::Height, 0); }
float ModelRenderKit::ModelStandHeight() const { return FieldOr(DictData(), &TableSailorModel::StandHeight, 0); }
float ModelRenderKit::ModelRaidus() const { return FieldOr(DictData(), &TableSailorModel::Radius, 0); }

Vec3 ModelRenderKit::GetHUDPosition() const {
  auto* hud = GetModelFunction<ModelHudPosManager>();
  // Before `Initialize` and after `UnInitialize` there is no such function, and the answer is the
  // zero vector, not the model's place.
  return hud ? hud->GetHUDPosition() : Vec3::zero;
}

Vec3 ModelRenderKit::GetReflectHUDPosition() const {
  auto* hud = GetModelFunction<ModelReflectHudPosManager>();
  return hud ? hud->GetHUDPosition() : Vec3::zero;
}

template <class F>
void ModelRenderKit::EachMaterial(F&& change) {
  // Has to come first, or the defaults would be noted after the change.
  TakeStock();
  for (auto* renderer : Renderers()) {
    if (const auto material = renderer->Material()) change(*material);
  }
}

void ModelRenderKit::ChangeRenderMaterialArgs(PropertyId argsName, float value) {
  EachMaterial([&](Material& material) { material.SetNumber(argsName, value); });
}

void ModelRenderKit::ChangeRenderMaterialArgs(PropertyId argsName, const Color& value) {
  EachMaterial([&](Material& material) { material.SetColor(argsName, value); });
}

float ModelRenderKit::GetRenderMaterialArgs(PropertyId argsName) {
  // The first renderer speaks for all. A result of 0 can also mean that there is no renderer or
  // material.
  auto renderers = Renderers();
  const auto material = renderers.empty() ? nullptr : renderers.front()->SharedMaterial();
  return material ? material->Number(argsName) : 0;
}

void ModelRenderKit::ChangeRenderMaterialTintColor(const Color& color) {
  // Static, so the name is turned into an id just once.
  static const PropertyId tint = "_TintColor";
  ChangeRenderMaterialArgs(tint, color);
}

void ModelRenderKit::SetGray(bool gray) {
  EachMaterial([=](Material& material) { material.SetKeyword("GrayMode", gray); });
}

// In a battle units neither take nor throw shadows, but for those on a chess board: the panels of the battlefield have
// theirs. Where there are no panels, the sun throws them.
void ModelRenderKit::SetShadow() {
  const bool inBattle = BattleViewManager::enabled();
  const bool onBoard =
      inBattle && (BattleManager::Instance().IsAutoChessFight() || BattleManager::Instance().IsWarChessFight());
  // On a board the answer is settled, and `OnFrame` stops asking until `UnInitialize` clears the
  // flag.
  isShadowFinal |= onBoard;
  const bool on = !inBattle || onBoard;
  const auto wanted = on ? ShadowSwitch::On : ShadowSwitch::Off;
  // Renderers are touched only on a change, and the panels are looked at only then.
  if (std::exchange(shadowSwitch, wanted) == wanted) return;
  // In a battle off the board and without panels, `on` is false but `throws` is true: the model
  // throws a shadow and takes none.
  const bool throws = on || !ShadowManager::Instance().HasPanels();
  for (auto* renderer : Renderers()) {
    renderer->SetCastsShadows(throws ? Renderer::Shadows::On : Renderer::Shadows::Off);
    renderer->SetTakesShadows(on);
  }
}

void ModelRenderKit::ResetBlendShape(SkinnedRenderer& renderer) {
  for (int i = 0; i < renderer.ShapeCount(); ++i) renderer.SetShape(i, 0);
}

SkinnedRenderer* ModelRenderKit::GetRenderer(std::string_view renderName) const {
  for (auto* renderer : Renderers()) {
    // Goes by the node's name; of several with the same name the first counts, and null means
    // none.
    if (renderer->node.Name() == renderName) return renderer;
  }
  return nullptr;
}

std::shared_ptr<Material> ModelRenderKit::GetMaterial(std::string_view materialName) const {
  for (const auto& material : *allInvolveMaterials) {
    if (material && material->name == materialName) return material;
  }
  return nullptr;
}

std::string ModelRenderKit::GetRenderPreSingal(std::string_view renderName) {
  // "body_01" gives "body". A name without an underscore comes back whole, and so does "_body",
  // which would otherwise give an empty text.
  const auto underscore = renderName.find('_');
  return std::string(underscore == 0 ? renderName : renderName.substr(0, underscore));
}

// Instantiated explicitly here, where the types of the parts are complete.
template ClassInfo& ClassInfo::Of<ModelRenderKit>();
