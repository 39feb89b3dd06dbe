/*
 * Declares the tab that tells who a hero is, spread over pages of one scroll. Each larger page is
 * a component of its own that is handed the hero, while the tab keeps the overview, the choice of
 * pages and their order. It holds a share of the hero, so that a swipe or a press can use it
 * later.
 */
#pragma once
#include "features/heroes/info/DetailProperty.h"
#include "features/heroes/info/HeroExtraProperty.h"
#include "features/heroes/info/HeroHomeSkillCell.h"
#include "features/heroes/info/HeroPropertyGraph.h"
#include "features/heroes/info/PokedexIntro.h"
#include "features/heroes/info/SubMemberTab.h"
#include "features/heroes/skills/SkillIntroductionItem.h"
#include "features/heroes/stars/HeroStarComponent.h"
#include "features/heroes/UIFormationTab.h"
#include "ui/scrolling/ScrollClamp.h"

// Who the hero is, on pages that a swipe turns: an overview, all properties, what it adds as a supporter, what it has
// gained for good, what it can do on the island, and its alliance.
class HeroIntroductionPageTab : public UIFormationTab {
 public:
  static inline bool isGuideFlag = false;  // the tutorial wants the third page, once

  void OnShowTab() override;
  // Keeps the page that the player has turned to, while OnShowTab goes back to the first.
  void ReShowTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& hero) override;
  void ResetLayout() override;
  void OnFrame() override;

 private:
  // Chooses and counts the pages for m_curHero; it fills none of them, which is left to
  // RefreshData.
  void SetPage();
  void RefreshData();
  void ShowOverview();
  void ShowSkillDetial();
  void SetHomeSkillInfo();
  void OpenAllianceFettersSystem() { OpenPage("AlliancePage"); }  // yet to come
  void OpenComments();
  void OnClickOpenAttrSource() { OpenPage("UIFormationPage/AttributeSourcePage"); }  // yet to come

  Ui<Text> m_nameText{this, "m_nameText"}, m_qualityText{this, "m_qualityText"};
  Ui<Text> m_fightpowerText{this, "m_fightpowerText"};
  Ui<HeroStarComponent> m_HeroStar{this, "m_HeroStar"};
  Ui<Button> commentBtn{this, "commentBtn", &HeroIntroductionPageTab::OpenComments};
  // Shown instead of the scroll for heroes that exist only in the story.
  Ui<PokedexIntro> m_PokedexPart{this, "m_PokedexPart"};
  Ui<ScrollClamp> m_mainScrollRect{this, "m_mainScrollRect"};
  // The first two stay on for every hero. SetPage switches the assist page, and RefreshData also
  // moves it.
  Ui<Node> overviewPage{this, "overviewPage"}, propertyPage{this, "propertyPage"}, assistPage{this, "assistPage"};
  Ui<Node> islandPage{this, "islandPage"}, alliancePage{this, "alliancePage"};

  Ui<Text> m_ExpeditionSkillText{this, "m_ExpeditionSkillText"}, m_target{this, "m_target"};
  Ui<Text> m_heroStyle{this, "m_heroStyle"}, m_heroAbility{this, "m_heroAbility"};
  Ui<Text> m_characteristic{this, "m_characteristic"};
  Ui<HeroPropertyGraph> m_PropertyGraph{this, "m_PropertyGraph"};
  UiList<SkillIntroductionItem> m_HeroSkillIntro{this, "m_HeroSkillIntro", 2};
  Ui<DetailProperty> m_PropertyPage{this, "m_PropertyPage"};
  Ui<Button> attrSourceObj{this, "attrSourceObj", &HeroIntroductionPageTab::OnClickOpenAttrSource};
  Ui<SubMemberTab> m_SubMemberTab{this, "m_SubMemberTab"};
  // Its own node serves as the page, so SetPage switches it directly.
  Ui<HeroExtraProperty> m_HeroExtraProperty{this, "m_HeroExtraProperty"};
  Cell<HeroHomeSkillCell> heroHomeSkill{this, "heroHomeSkill"};
  Ui<Button> allianceBtn{this, "allianceBtn", &HeroIntroductionPageTab::OpenAllianceFettersSystem};
  // May be null; RefreshData and OpenComments check for it, and the methods that RefreshData calls
  // rely on that.
  std::shared_ptr<HeroData> m_curHero;
};
