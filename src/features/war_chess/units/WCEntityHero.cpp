#include "features/war_chess/units/WCEntityHero.h"

#include "assets/load_events/ModelLoadEvent.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/ModelRenderKit.h"

template ClassInfo& ClassInfo::Of<WCEntityHero>();

void WCEntityHero::SetData(int itsHeroId, OnLoaded then) {
  heroId = itsHeroId;
  OnWCHeroLoaded = std::move(then);
}

void WCEntityHero::Load() {
  UnLoad();
  Run(LoadAndShow());
}

Routine WCEntityHero::LoadAndShow() {
  const auto hero = Role().GetHeroData(heroId);
  const int modelId = hero ? hero->GetModelId() : 0;
  auto* load = WarChess().warChessRoot->loads.SendEvent<ModelLoadEvent>(modelId, std::string("town"));
  co_await Loaded(load);
  model = load ? load->SpawnModel() : nullptr;
  if (model) {
    const auto* row = TableSailorModelBlo::GetTableSailorModel(modelId);
    model->SetParent(&node, Keep::Local);
    model->SetLocalPosition({});
    model->SetLocalRotation({});
    model->SetLocalScale(Vec3::one * static_cast<float>(FieldOr(row, &TableSailorModel::ModelScale, 1)));
    modelRenderKit = ModelRenderKit::Of(*model, modelId);
    modelRenderKit->Initialize();
  }
  // Called with null too, when the load brought no model, so the receiver has to handle that.
  OnWCHeroLoaded(model);
  // The battle hero came while this load was running: OnHeroLoaded found no model to drop, so it
  // is dropped here.
  if (isBattleHeroLoaded) UnLoad();
}

void WCEntityHero::UnLoad() {
  StopAll();
  // The render kit works on the model, so it lets go before the model is despawned, and the load
  // goes last.
  if (modelRenderKit) modelRenderKit->UnInitialize();
  modelRenderKit = nullptr;
  if (const auto shown = std::exchange(model, nullptr)) ModelLoadEvent::UnSpawnModel(shown);
  ReleaseLoad();
}

void WCEntityHero::OnHeroLoaded() {
  isBattleHeroLoaded = true;
  if (model) UnLoad();
}
