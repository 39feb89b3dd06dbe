/*
 * Shows the model of one fashion out of a list, with the hero's name, quality and a description
 * beside it. Opening the page and pressing an arrow both go through SwitchHero, which sets the
 * arrows and hands the fashion id to the model view and the text panel. A random action plays
 * after a new model is set and on each click.
 */
#include "features/collections/figures/DecorateFarmeFormationPage.h"

#include "data/common/Qualities.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroFashionBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/page_models/ModelPlace.h"
#include "tables/TablePersonalityModel.h"

static PageClass<DecorateFarmeFormationPage> decorateFarmeFormationPageEntry{"DecorateFarmeFormationPage",
                                                                             {.sleeps = true}};
static Class<DecorateFarmeNPCIntroductionPanel> npcIntroductionPanelEntry{"DecorateFarmeNPCIntroductionPanel"};

void DecorateFarmeNPCIntroductionPanel::RrfreshUI(int fashionId) {
  if (const auto* row = tablePersonalityModelDao.GetById(fashionId)) descText = std::string(row->desc);
  const auto* fashion = TableHeroFashionBlo::GetTableFashion(fashionId);
  const auto* hero = fashion ? TableHeroBlo::GetTableHero(fashion->heroId) : nullptr;
  if (!hero) return;
  nameText = std::string(hero->heroName);
  qualitySprite = std::string(CommonMethod::HeroQualityToString(hero->quality));
}

DecorateFarmeFormationPageData DecorateFarmeFormationPage::Sample() {
  DecorateFarmeFormationPageData all;
  // Takes in each row of the table and leaves index at 0, so the page would begin with the first
  // row.
  for (const auto* row : tablePersonalityModelDao) all.fashionIds.push_back(row->fashionId);
  return all;
}

void DecorateFarmeFormationPage::DoOpen() {
  QXPage::DoOpen();
  click->onClickAction = {this, &DecorateFarmeFormationPage::RandomPlayAnim};
  const auto wanted = Param<DecorateFarmeFormationPageData>();
  fashionIds = wanted.fashionIds;
  SwitchHero(wanted.index);
}

void DecorateFarmeFormationPage::SwitchHero(int index) {
  // Set before the range check, so that an empty list hides both arrows: for index 0 and size 0, 0
  // > 0 and 1 < 0 are false. With 3 fashions, index 1 shows both and index 2 only the left one.
  leftBtn.SetActive(index > 0);
  rightBtn.SetActive(index + 1 < std::ssize(fashionIds));
  if (index < 0 || index >= std::ssize(fashionIds)) return;
  curIndex = index;
  const int fashionId = fashionIds[static_cast<size_t>(index)];
  SetHeroModel(fashionId);
  rightPanel->RrfreshUI(fashionId);
}

void DecorateFarmeFormationPage::SetHeroModel(int fashionId) {
  // A fashion without a row gives model id 0.
  curModelHeroID = FieldOr(TableHeroFashionBlo::GetTableFashion(fashionId), &TableHeroFashion::modelId, 0);
  PlaceModel(*uiModelKit, curModelHeroID, onHeroScreen);
  // Stores the new id and compares the old one in a single step. Fashions that share a model don't
  // load it twice, and as the stored id starts at 0, a first model id of 0 loads nothing.
  if (std::exchange(lastLoadedModelId, curModelHeroID) == curModelHeroID) return;
  const auto* model = TableSailorModelBlo::GetTableSailorModel(curModelHeroID);
  // Without a model row the suffix keeps its last value, and SetModel gets an empty resource name.
  if (model) modelAnim = model->IsMain != 0 ? "_town" : "_anim";
  uiModelKit->SetModel(FieldOr(model, &TableSailorModel::ModelRes, ""), modelAnim, "UI");
  RandomPlayAnim();
}
