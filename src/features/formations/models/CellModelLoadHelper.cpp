/*
 * Loads a hero's model through the owner's load events and hangs it under the anchor. A wish
 * becomes a model id and a load event, Update polls that event in each frame, and once it is
 * complete the model is spawned, set up and announced through the callback. Offsets, layer,
 * transparency and hidden parts are kept in fields, so they can be set before there is a model.
 */
#include "features/formations/models/CellModelLoadHelper.h"

#include "assets/load_events/ModelLoadEvent.h"
#include "engine/space/Collider.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "render/models/SailorAnimation.h"

CellModelLoadHelper::CellModelLoadHelper(Node& anchor, LoadEventManager& loadEvents, std::string animationSet,
                                         Callback<void()> onModelLoadComplete, bool needCapsuleCollider)
    : anchor(anchor),
      loadEvents(loadEvents),
      animationSet(std::move(animationSet)),
      onLoaded(std::move(onModelLoadComplete)),
      layer(anchor.Layer()),
      hasCollider(needCapsuleCollider) {}

void CellModelLoadHelper::SetData(int hero, int fashion) {
  heroId = hero;
  fashionId = fashion;
}

void CellModelLoadHelper::LoadModel() {
  // The table scale is shrunk to the cell: a ModelScale of 2 gives 1.7. A hero without a row
  // leaves the scale as it was and asks for model 0, which only unloads.
  const auto* row = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroId, fashionId);
  constexpr float sizeInCells = 0.85f;
  if (row) scale = Vec3::one * (sizeInCells * static_cast<float>(row->ModelScale));
  Load(row ? row->ModelId : 0);
}

// Asking again for the same id returns early, whether that model is shown or still loading.
// Otherwise the old one goes first, because its event can be found only while modelId still names
// it.
void CellModelLoadHelper::Load(int wanted) {
  if (wanted == modelId) return;
  UnloadModel();
  if (wanted < 1 || !loadEvents) return;
  loadEvents->SendEvent<ModelLoadEvent>(wanted, animationSet);
  modelId = wanted;
}

ModelLoadEvent* CellModelLoadHelper::Event() const {
  return modelId > 0 && loadEvents ? loadEvents->GetLoadEvent<ModelLoadEvent>(modelId, animationSet) : nullptr;
}

void CellModelLoadHelper::Update() {
  // A set modelId without a model means that a load is under way; in any other state there is
  // nothing to poll.
  if (modelId < 1 || model) return;
  const auto* event = Event();
  if (event && event->IsLoadComplete()) Spawn();
}

void CellModelLoadHelper::Spawn() {
  model = anchor ? Event()->SpawnModel() : nullptr;
  if (model) SetUp();
  onLoaded();
}

void CellModelLoadHelper::SetUp() {
  model->SetLayerBelow(layer);
  model->SetParent(anchor, Keep::Local);
  // Applies what the setters remembered while the model was still loading.
  SetModelOffset(position, scale, angles);
  model->SetName(std::to_string(modelId));
  renderKit = ModelRenderKit::Of(*model, modelId);
  renderKit->Initialize();
  animation = model->Get<SailorAnimation>();
  if (hasCollider) {
    auto& body = model->GetOrAdd<CapsuleCollider>();
    body.SetCenter({0, 0.8f, 0});
    body.SetRadius(0.3f);
    body.SetHeight(1.8f);
  }
  ApplyTransparency();
  for (const auto& name : hiddenParts) {
    Node* part = model->FindDeep(name);
    if (auto* skin = part ? part->Get<SkinnedRenderer>() : nullptr) skin->SetEnabled(false);
  }
}

// Also ends a load that has not finished: the event is unloaded even if no model was spawned. The
// collider and render kit are undone before the model is handed back, and modelId is cleared last,
// as Event() needs it.
void CellModelLoadHelper::UnloadModel() {
  if (auto* event = Event()) {
    if (model) {
      DestroyNow(model->Get<CapsuleCollider>());
      if (renderKit) renderKit->UnInitialize();
      ModelLoadEvent::UnSpawnModel(model);
    }
    event->Unload();
  }
  model = nullptr;
  animation = nullptr;
  renderKit = nullptr;
  modelId = 0;
}

// Only takes over the references, without loading or unloading. Both cells of an exchange must be
// told, or two helpers would hold the same model.
void CellModelLoadHelper::UpdateModel(int id, Node* shown) {
  modelId = id;
  model = shown;
  animation = shown ? shown->Get<SailorAnimation>() : nullptr;
  renderKit = shown ? shown->Get<ModelRenderKit>() : nullptr;
}

void CellModelLoadHelper::SetModelOffset(const Vec3& newPosition, const Vec3& newScale, const Vec3& newAngles) {
  position = newPosition;
  if (model) model->SetLocalPosition(position);
  SetModelScale(newScale);
  SetModelAngle(newAngles);
}
void CellModelLoadHelper::SetModelAngle(const Vec3& value) {
  angles = value;
  if (model) model->SetLocalEuler(angles);
}
void CellModelLoadHelper::SetModelScale(const Vec3& value) {
  scale = value;
  if (model) model->SetLocalScale(scale);
}
void CellModelLoadHelper::ResetModelLayer(int value) {
  layer = value;
  if (model) model->SetLayerBelow(layer);
}

void CellModelLoadHelper::SetTransparency(float value) {
  transparency = value;
  ApplyTransparency();
}
// Does nothing without a render kit; the value waits in its field until SetUp calls this again. An
// unchanged value is not set twice.
void CellModelLoadHelper::ApplyTransparency() {
  auto* look = renderKit ? renderKit->GetModelInVisibleKit() : nullptr;
  if (look && look->GetTransparentValue() != transparency) look->TransparentValue(transparency, 0);
}

void CellModelLoadHelper::PlayAnim(std::string_view name) {
  if (animation) animation->Play(name);
}
void CellModelLoadHelper::PlayCrossFadeAnim(std::string_view name, float normalizedTime, float fadeTime) {
  if (animation) animation->CrossFade(name, normalizedTime, fadeTime);
}
void CellModelLoadHelper::PlayAnimatorSpeed(float speed) {
  if (animation) animation->SetAnimatorSpeed(speed);
}
float CellModelLoadHelper::GetAnimtionTime(std::string_view name) const {
  return animation ? animation->GetAniLength(name) : 0;
}
bool CellModelLoadHelper::IsCanPlayAnim() const { return animation && animation->node.ActiveInTree(); }
