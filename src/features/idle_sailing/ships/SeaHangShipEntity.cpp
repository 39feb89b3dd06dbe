/*
 * Builds a ship's model from table rows and dresses it for the sea. Load keeps the wanted look and
 * starts a routine that waits for the model and the optional material; CreateModel then scales the
 * node, sets it afloat and starts spray and animation. Later spray changes replace the one effect
 * held in spray, and OnDestroy undoes it all.
 */
#include "features/idle_sailing/ships/SeaHangShipEntity.h"

#include "engine/looks/Particles.h"
#include "framework/effects/CommonEffectManager.h"
#include "render/models/AniName.h"
#include "render/models/looks/ModelMaterialKit.h"
#include "render/models/looks/ModelMaterialTransTaskFactory.h"
#include "render/ocean/OceanBuoyancy.h"
#include "tables/TableSailorModel.h"
#include "tables/TableShipModel.h"

constexpr CommonEffectResId landslideSpray{8006};

void SeaHangShipEntity::Load(SeaHangShipLook wanted) {
  look = std::move(wanted);
  const auto* row = tableShipModelDao.GetById(look.shipModelId);
  const auto* files = row ? tableSailorModelDao.GetById(row->ModelId) : nullptr;
  // With a row missing there is nothing to wait for: isLoaded turns true so that a caller polling
  // it can go on, while model stays null, which GetModelTransform and PlayAnimation both allow
  // for.
  if (!files) {
    isLoaded = true;
    return;
  }
  scale = row->SeaAreaScale;
  // A ModelRes of "abc" gives "Models/abc_l/abc_l" for a Normal ship and "Models/abc/abc" for a
  // Monster.
  const auto name = std::string(files->ModelRes) + (look.type == SeaHangShipLook::ShipModelType::Normal ? "_l" : "");
  model = std::make_unique<UFModel>(fmt::format("Models/{}/{}", name, name));
  if (!look.material.empty()) material.Request(ModelMaterialTransTaskFactory::PathOf(look.material));
  Run(LoadModel());
}

Routine SeaHangShipEntity::LoadModel() {
  co_await Until([this] { return model->IsLoaded() && (look.material.empty() || material.IsLoaded()); });
  isLoaded = true;
  CreateModel();
}

void SeaHangShipEntity::CreateModel() {
  const auto* row = tableShipModelDao.GetById(look.shipModelId);
  Node* made = row ? model->Create(node, row->ModelId) : nullptr;
  if (!made) return;
  made->SetLocalScale(Vec3::one * scale);
  if (!look.material.empty()) model->Kit()->GetModelMaterialKit()->Wear(look.material);
  if (auto* ocean = OceanSystem::Below(&node.Top())) {
    auto& floating = made->GetOrAdd<OceanBuoyancy>();
    floating.oceanSystem = ocean;
    floating.buoyanceDraft = row->SeaAreaShipDraft;
  }
  PlaySpray(look.spray);
  PlayAnimation(look.isDead ? AniName::FALL : AniName::STAND);
}

void SeaHangShipEntity::PlayAnimation(std::string_view name) {
  if (auto* animation = model ? model->Animation() : nullptr) animation->Play(name);
}

void SeaHangShipEntity::SetSprayEffect(bool isLandslide) {
  if (GetModelTransform()) PlaySpray(isLandslide ? landslideSpray : look.spray);
}

void SeaHangShipEntity::PlaySpray(CommonEffectResId effect) {
  if (spray) spray->Clear();
  spray = CommonEffectManager::Instance().PlayEffectImmediate(effect, GetModelTransform(), [](Node* made) {
    made->SetLocalPosition({});
    for (auto* particles : made->GetAllBelow<Particles>()) particles->Clear();
  });
}

void SeaHangShipEntity::OnDestroy() {
  if (spray) spray->Clear();
  // The buoyancy has to go before the model is reset, since its node is reached through the model.
  if (Node* shown = GetModelTransform()) DestroyNow(shown->Get<OceanBuoyancy>());  // the model may serve others next
  model.reset();
  material.Release();
}
