/*
 * Puts a hero's model on a stand and the progress of the chosen level above it. Only the progress
 * is passed in; track and kind come from RoleTrainDataManager, so the selection must be written
 * there before OpenModelProgress is called.
 */
#include "features/training/scene/TrainingStand.h"

#include "features/training/panel/TrainLevelItem.h"
#include "features/training/RoleTrainDataManager.h"
#include "queries/TableSailorModelBlo.h"
#include "render/page_models/ModelPlace.h"

static Class<SceneHeroHeadProg> sceneHeroHeadProgEntry{"SceneHeroHeadProg"};
static Class<TrainingStand> trainingStandEntry{"TrainingStand"};

void SceneHeroHeadProg::SetHeadProg(int progress) {
  const auto& manager = RoleTrainDataManager::Instance();
  const int most = RoleTrainDataManager::MaxProgress(manager.curTrainPageType);
  maxIcon.SetActive(progress == most);
  // With most at 5 and a progress of 3, the nodes 0 to 2 are lit and the others go dark.
  for (int i = 0; i < headProgress.Count(); ++i) headProgress[i].SetActive(i < std::min(progress, most));
  const auto* icon = At(TrainLevelItem::iconNames, std::to_underlying(manager.curTrainType) - 1);
  if (icon) trainIcon = *icon;
}

void TrainingStand::InitData(const std::shared_ptr<HeroData>& hero) {
  heroId = hero ? hero->heroId : 0;
  node.SetActive(hero != nullptr);
  // The former hero's display and model go first, so nothing of them remains if there is no hero
  // or no model row.
  CloseModelProgress();
  model->ClearModel();
  const auto* row =
      hero ? TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroId, hero->GetFashionId()) : nullptr;
  if (!row) return;
  PlaceModel(*model, row->ModelId, {&TableHeroModelDisplayOffset::ScaleOffsetForTrain});
  model->SetModel(row->ModelRes, "_town", "UI");
}

void TrainingStand::OpenModelProgress(int progress) {
  headProg.SetActive(RoleTrainDataManager::Instance().curTrainPageType != NewHeroTrainPageType::None);
  headProg->SetHeadProg(progress);
}

void TrainingStand::ClearHeroModel() {
  CloseModelProgress();
  model->ClearModel();
  // Makes IsEmpty true, by which the scene's ShowView keeps the stand hidden.
  heroId = 0;
}
