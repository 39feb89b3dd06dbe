/*
 * Declares the tab with a hero's main numbers, its fragments and a panel for details. The tab owns
 * the running growth request and a share of the hero it shows, and it is the one that opens,
 * refreshes and closes the panel. A property row adds a grade, as a bar and a letter, to the plain
 * value.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/heroes/info/DetailPage.h"
#include "features/heroes/info/PokedexIntro.h"
#include "features/heroes/stars/HeroStarComponent.h"
#include "features/heroes/UIFormationTab.h"

// A main property with its grade.
class HeroInfoProperty : public HeroPropertyRow {
 public:
  void Init(const HeroData& hero, int property);

 private:
  Ui<Slider> gradeBar{this, "gradeBar"};
  Ui<Text> gradeLetter{this, "gradeLetter"};
};

// A hero in short, and how many fragments its next star still needs.
class HeroInfoTab : public UIFormationTab {
 public:
  void OnShowTab() override;
  void ReShowTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& hero) override;

 private:
  // Redraws everything but the detail panel, and does nothing without a hero.
  void RefreshData();
  void ShowFragments();
  void ShowTarget();
  void OnDetailClick();
  void OnAddButtonClick();
  Routine Grow(std::shared_ptr<HeroData> hero);
  void CloseDetail() { m_detailPage->OnHidePopuleWindowClick(); }

  // Takes the place of m_NoramlPart for story heroes; RefreshData shows one of the two at a time.
  Ui<PokedexIntro> m_PokedexPart{this, "m_PokedexPart"};
  Ui<Node> m_NoramlPart{this, "m_NoramlPart"};
  Ui<Text> m_nameText{this, "m_nameText"}, m_qualityText{this, "m_qualityText"}, m_LevelText{this, "m_LevelText"};
  Ui<Text> m_heroFightPower{this, "m_heroFightPower"}, m_TargetText{this, "m_TargetText"};
  Ui<HeroStarComponent> m_stars{this, "m_stars"};
  UiList<HeroInfoProperty> m_props{this, "m_props", 4};
  // More than a picture: OnAddButtonClick reads its value to tell whether the fragments suffice.
  Ui<Slider> m_StarSlider{this, "m_StarSlider"};
  Ui<Text> m_StarIndicateText{this, "m_StarIndicateText"};
  Ui<Button> addButton{this, "addButton", &HeroInfoTab::OnAddButtonClick};
  Ui<Button> detailButton{this, "detailButton", &HeroInfoTab::OnDetailClick};
  Ui<DetailPage> m_detailPage{this, "m_detailPage"};
  Ui<Button> closeDetail{this, "closeDetail", &HeroInfoTab::CloseDetail};
  std::shared_ptr<HeroData> m_curHero;
  // The latest growth request; a new one starts once this is done.
  Running growth;
};
