#pragma once
#include "engine/widgets/Slider.h"
#include "features/challenges/bloody_fight/BFRun.h"
#include "ui/buttons/GraySwitchButton.h"
#include "ui/icons/CommonIcon.h"
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/pages/QXPage.h"

// One who may fight in a run.
class UIBFListHero : public Component {
 public:
  void SetData(const BFHeroData& hero, const HeroData& own, bool levelNotEnough);
  Callback<void(int heroId)> onClick;

 private:
  void OnClickHero() { onClick(heroId); }

  Ui<Button> clickArea{this, "clickArea", &UIBFListHero::OnClickHero};
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> heroLv{this, "heroLv"}, stateText{this, "stateText"};
  Ui<Node> stateMask{this, "stateMask"};
  Maybe<Text> starLv{this, "starLv"};
  Maybe<Node> reviveTip{this, "reviveTip"};
  Maybe<Slider> hpBar{this, "hpBar"}, angerBar{this, "angerBar"};  // where wounds stay
  int heroId = 0;
};
extern template ClassInfo& ClassInfo::Of<UIBFListHero>();

// A place in the formation of a run.
class UIBFFormationSolt : public Component {
 public:
  void SetData(const HeroData* hero, double hp, bool isNext);
  Callback<void()> onClick;

 private:
  void OnClickSolt() { onClick(); }

  Ui<Button> card{this, "card", &UIBFFormationSolt::OnClickSolt};
  Ui<Node> arrow{this, "arrow"}, heroInfo{this, "heroInfo"}, emptyInfo{this, "emptyInfo"};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, heroLv{this, "heroLv"}, heroFight{this, "heroFight"};
  Maybe<Text> starLv{this, "starLv"};
  Maybe<Slider> hpBar{this, "hpBar"};
  Maybe<Node> hpEffect{this, "hpEffect"};  // on who is wounded
};
extern template ClassInfo& ClassInfo::Of<UIBFFormationSolt>();

// Where the player lines up for a run: a press on a place empties it and makes it the next, a press on a hero fills it.
class BFFormationPageBase : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 protected:
  virtual BFRun& CurRun() const = 0;
  virtual const char* RequirementKey() const = 0;
  virtual const char* LayoutPage() const = 0;
  virtual void OnClickFight() = 0;
  virtual void OnFormationChange();
  virtual void OnHeroShown(UIBFListHero& /*cell*/, int /*heroId*/) {}
  void RefreshHeros() { scrollView->RefreshCells(); }

 private:
  void ShowRun();
  void ShowHeros();
  void FillHero(UIBFListHero& cell, int heroId);
  void OnHero(int heroId) { CurRun().SelectDownHeros(heroId, true); }
  void OnClickFormation();

  UiList<UIBFFormationSolt> uiSolts{this, "uiSolts", 5};
  Ui<B3LoopVerticalScrollRect> scrollView{this, "scrollView"};
  Ui<Text> gameInfo{this, "gameInfo"};
  Ui<GraySwitchButton> fightBtn{this, "fightBtn", &BFFormationPageBase::OnClickFight};
  Ui<Button> formationBtn{this, "formationBtn", &BFFormationPageBase::OnClickFormation};
};
