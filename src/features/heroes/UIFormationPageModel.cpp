/*
 * Shows the chosen hero on the page: the model, its animations and effects, its size and the
 * background. SetHeroModel is the centre; it hands the hero to the model kit, the current tab and
 * the fashion button, and then opens the current tab again. The ids of the model last loaded and
 * of the one last animated are kept apart, as an animation can be refused.
 */
#include "base/Random.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/UIFormationPage.h"
#include "features/heroes/views/FormationSubBase.h"
#include "queries/TableHeroSceneActionBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/page_models/ModelPlace.h"
#include "ui/red_points/RedPointCheckMethod.h"
#include "ui/tweens/UGUITweens.h"

static constexpr float secondsOfScaling = 0.3f;

void UIFormationPage::SetHeroModel(std::shared_ptr<HeroData> hero, std::string_view aniType) {
  if (!hero) return;
  curModelHeroID = hero->GetModelId();
  uiModelKit->SetHeroData(hero, hero->GetFashionId());
  PlaceModel(*uiModelKit, curModelHeroID, onHeroScreen);
  // The model is loaded only when its id differs from the last one. Choosing a hero with the same
  // model leaves the running animation alone, though hero data and place are set anew.
  if (std::exchange(lastLoadedModelId, curModelHeroID) != curModelHeroID) {
    const auto* model = TableSailorModelBlo::GetTableSailorModel(curModelHeroID);
    uiModelKit->HideBubble();
    uiModelKit->SetModel(FieldOr(model, &TableSailorModel::ModelRes, ""), aniType, "UI");
    RandomPlayAnim();
  }
  if (curPageTab) curPageTab->SwitchHero(hero);
  fashionEquipBtn->OnSwitchHero(hero);
  if (formationStyle == FormationStyle::SELF || formationStyle == FormationStyle::OTHER) {
    RedPointCheckMethod::CheckHeroAdd();
    bgSwitcher->OnSwitchHero(hero->heroId);
  }
  // Fills the tab for the new hero, or falls back to Info if this hero lacks it. While the page is
  // opening there is no tab yet, and None is left alone.
  if (curSubType != FormationType::None) ClickFormationType(curSubType);
}

// Never the same twice in a row, as long as there are others.
void UIFormationPage::RandomPlayAnim() {
  if (!uiModelKit->CanPlayNextAction(curModelHeroID)) return;
  const bool isSameModel = currentActionHeroId == curModelHeroID;
  // Loaded once per model, since the order of the list remembers what was played.
  if (!isSameModel) actionList = TableHeroSceneActionBlo::GetFormationActions(curModelHeroID);
  currentActionHeroId = curModelHeroID;
  if (actionList.empty()) return;
  const int count = static_cast<int>(actionList.size());
  // Place 0 holds the action played last, so a repeat draws from place 1 on. With A, B, C and a
  // draw of 2 the list becomes C, B, A; the next draw can give B or A, not C. A new model may
  // start with any.
  const int next = count == 1 ? 0 : Random::Int(isSameModel ? 1 : 0, count);
  std::swap(actionList[0], actionList[next]);
  uiModelKit->PlayAction(*actionList[0], true);
}

void UIFormationPage::PlayRendermodel(bool isLevelUp) {
  constexpr int levelUp = 547, growth = 696;
  PlayRenderModel(isLevelUp ? levelUp : growth, {}, {}, layers::UI);
}

void UIFormationPage::PlayRenderModel(int effectId, Vec3 offset, Vec3 euler, int layer) {
  uiModelKit->PlayParticle<UIFormationParticleCell>(effectId, offset, euler, layer);
}

void UIFormationPage::ShowPromoteEffect(int heroId, int promotionLevel) {
  // Every cell is told; each compares the hero id itself.
  for (UIFormationScrollCell* cell : soltArrays) cell->ShowPromoteEffect(heroId, promotionLevel);
}

void UIFormationPage::ChnageHeroModelScaleSmall(float scale) {
  UGUITweenScale::Begin(uiModelKit->node, secondsOfScaling, {scale, scale, 1});
  bottomObj.SetActive(false);
}

void UIFormationPage::ChnageHeroModelScaleBig() {
  UGUITweenScale::Begin(uiModelKit->node, secondsOfScaling, Vec3::one);
  bottomObj.SetActive(true);
  ClickFormationType(FormationType::Info);
}

// A background of the hero's own, else the plain one.
void UIFormationPage::ShowHeroBG() {
  const auto hero = CurHero();
  const bool isCollection = formationStyle == FormationStyle::Pokedex;
  const bool isPlain = !hero || !HeroBGChangeCom->GetURBackGroundObject(hero->heroId);
  bgImage1.SetActive(isPlain && !isCollection);
  bgImage2.SetActive(isPlain && isCollection);
}
