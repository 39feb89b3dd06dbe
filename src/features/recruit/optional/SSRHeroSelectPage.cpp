/*
 * Lets the player look through groups of heroes and confirm one. One or two groups lie side by
 * side as toggles, and three or more go on a carousel. Both ways report the group in focus through
 * the same callback, so the opener always knows the current one. Confirming plays an effect,
 * waits, and then calls the opener back without saying which group it was.
 */
#include "features/recruit/optional/SSRHeroSelectPage.h"

#include "engine/nodes/ShownMeanwhile.h"
#include "queries/TableHeroBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<SSRHeroSelectPage> ssrHeroSelectPageEntry{"SSRHeroSelectPage", SleepingPopUp};

void SSRHeroGroupCard::SetContent(const msg::OptionalRecrtHeroGroup& group) {
  heroNameTexts.Show(group.heroIds,
                     [](Text& name, int hero) { name.SetText(std::string(TableHeroBlo::GetHeroName(hero))); });
  images.Show(group.heroIds,
              [](TextureKit& picture, int hero) { ShowFace(picture, TableHeroBlo::GetHeroDefaultIcon(hero)); });
  urlImage.SetActive(!group.imageUrl.empty());
  if (!group.imageUrl.empty()) urlImage->SetImg(group.imageUrl);
}

void SSRHeroGroupCard::ChangeItemColor(bool isInFront) {
  const Color tint = isInFront ? Color::white : Color32(55, 55, 55);
  // Only the heroes' pictures are tinted, and those without an image are skipped.
  for (const auto& picture : images)
    if (auto* image = picture->Picture()) image->SetColor(tint);
}

void SSRHeroSelectItem::SetSelectState(bool isCenter) {
  card->ChangeItemColor(isCenter);
  // Only the item that comes to the centre reports itself; the ones leaving it just darken.
  if (isCenter) onCentre();
}

SSRHeroSelectPageParam SSRHeroSelectPage::Sample() {
  SSRHeroSelectPageParam param;
  int64_t group = 601;
  // Three groups, 601 to 603, are just enough to bring up the carousel.
  for (const auto& heroes : {std::vector{114001, 112003}, {114002, 112005}, {114003, 112004}})
    param.heroGroup.push_back(msg::OptionalRecrtHeroGroup{.activityAwardId = group++, .heroIds = heroes});
  return param;
}

void SSRHeroSelectPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<SSRHeroSelectPageParam>();
  // With nothing to choose from the page closes before any layout is touched.
  if (param.heroGroup.empty()) return Close();
  clickBlocker->SetActive(false);
  const bool fitsSideBySide = param.heroGroup.size() < 3;
  horizentalLayoutHeros->SetActive(fitsSideBySide);
  ellipseScrollView.SetActive(!fitsSideBySide);
  if (fitsSideBySide) {
    InitHorizentalLayoutContent(param);
  } else {
    InitEllipseScrollView(param);
  }
  upParticleRoot->SwitchEffect(UIEffectResId::EffectId_ZiXuanZhaoMu_TiSheng, true);
  upParticleRoot->Show();
}

void SSRHeroSelectPage::InitHorizentalLayoutContent(const SSRHeroSelectPageParam& param) {
  horizentalLayoutHeroObjs.Show(param.heroGroup, [this](SSRHeroSelectObject& object, const auto& group, int index) {
    object.card->SetContent(*group);
    // Showing the list again may reuse a card, whose earlier listener would otherwise report as
    // well.
    object.toggle->onChange.RemoveAll();
    object.toggle->onChange.Add([this, index](bool isOn) { OnPlayerClicked(index, isOn); });
    object.toggle->SetQuiet(index == 0);
    // Applies the look to every card and reports the first group, so that confirming without a
    // click still has a group.
    OnPlayerClicked(index, index == 0);
  });
}

void SSRHeroSelectPage::OnPlayerClicked(int index, bool isClicked) {
  const auto param = Param<SSRHeroSelectPageParam>();
  auto& object = horizentalLayoutHeroObjs[index];
  object.card->ChangeItemColor(isClicked);
  UGUITweenScale::Begin(object.card->node, 0.15f, Vec3::one * (isClicked ? 1.04f : 1));
  // A toggle being switched off only resets its look; reporting it too could overwrite the new
  // choice.
  if (isClicked) param.onClickHeroCellCallBack(param.heroGroup[index]->activityAwardId);
}

void SSRHeroSelectPage::InitEllipseScrollView(const SSRHeroSelectPageParam& param) {
  // More groups make the ring narrower by 24 each: 3 give 362 and 4 give 338. At 19 the result is
  // -22, so the smallest radius from the settings is used.
  const float radius = 362.f - 24.f * static_cast<float>(param.heroGroup.size() - 3);
  constexpr float height = 24;
  ellipseScrollView->SetRValue(height, radius > 0 ? radius : *minimalEllipseScrollView_r);
  ellipseScrollView->Show(param.heroGroup, [&param](SSRHeroSelectItem& item, const auto& group) {
    item.card->SetContent(*group);
    // The callback and the id are copied, because the item calls them after the parameter of this
    // method is gone.
    item.onCentre = [tell = param.onClickHeroCellCallBack, id = group->activityAwardId] { tell(id); };
  });
}

void SSRHeroSelectPage::OnClickConfirmBtn() { Run(ConfirmAfterEffect()); }

// Whoever opened the page closes it, once the server agrees.
Routine SSRHeroSelectPage::ConfirmAfterEffect() {
  // Blocks clicks for as long as this routine runs, so the confirmation can't be pressed twice
  // during the wait.
  const ShownMeanwhile cover(*clickBlocker);
  for (const int effect :
       {UIEffectResId::EffectId_ZiXuanZhaoMu_QueDing1, UIEffectResId::EffectId_ZiXuanZhaoMu_QueDing2})
    UIEffectManager::PlayEffectImmediate(effect, confirmParticleRoot);
  // Gives the effects time to be seen before the opener is told.
  co_await Seconds(closeDelayTime);
  Param<SSRHeroSelectPageParam>().onClickConfirmBtnCallBack();
}
