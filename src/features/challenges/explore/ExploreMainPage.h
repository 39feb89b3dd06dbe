/*
 * Declares the page for choosing an explore boss and the tab for one boss. A tab knows just its
 * boss id and a callback; the page turns a click into a new current boss and redraws itself. The
 * page's buttons are bound to their methods where they are declared, so a new button needs a
 * member here and a method to go with it. Of its own the page remembers little more than the model
 * on show and the running effect.
 */
#pragma once
#include "engine/widgets/Toggle.h"
#include "features/challenges/explore/BossWinConItem.h"
#include "framework/effects/EffectInPlace.h"
#include "render/page_models/UIModelKit.h"
#include "ui/effects/UIEffect.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

struct TableExploreBoss;

// One of the bosses to choose from, each harder than the one before.
class ExploreLevelTab : public Component {
 public:
  // Has to run before the card can be clicked, as it sets both the id and the callback that Choose
  // uses. It may run again on the same tab, and then replaces both.
  void Show(const TableExploreBoss& boss, bool isChosen, Callback<void(int bossId)> choose);

 private:
  void Choose() { onChoose(id); }

  Ui<Button> card{this, "card", &ExploreLevelTab::Choose};
  Ui<Text> levelName{this, "levelName"}, bossName{this, "bossName"};
  Ui<Node> select{this, "select"};
  Callback<void(int)> onChoose;
  int id = 0;
};
extern template ClassInfo& ClassInfo::Of<ExploreLevelTab>();

// The bosses that are fought for a score, and the ways to all that belongs to them.
class ExploreMainPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:refreshBtn";  // only new conditions are all shown
  void DoOpen() override;
  // Drops the model and forgets its id, so that the next opening loads it afresh.
  void DoClose(bool immediately) override;

 private:
  // Either fills the page or closes it, depending on whether the manager says that the feature is
  // open.
  void OnExploreInfoRecive();
  void OnClickDiffLevel(int id);
  void RefreshData();
  void ShowModel(const TableExploreBoss& boss);
  // True gives the conditions above the basic difficulty, false the rest; no known condition is in
  // both.
  std::vector<int> Conditions(bool areForTheBest) const;  // of the boss that is looked at
  void ShowConditions(const std::vector<int>& ids);

  void StartBattle();
  void RefreshCondition();
  void OpenExplainPage();
  void OpenShop();
  void OpenFormationPage() { OpenPage("FormationExploreOperatePage"); }
  void OpenRankPage() { OpenPage("ExploreRankPage"); }
  void OpenAchievePage() { OpenPage("ExploreRewardPage"); }
  void BossDetails();
  void ConDetails();

  Cell<ExploreLevelTab> BtnList{this, "BtnList"};
  Ui<TextureKit> bgImage{this, "bgImage"};
  Ui<Node> bossTransform{this, "bossTransform"};  // where the model stands, and how large
  Ui<UIModelKit> bossModel{this, "bossModel"};
  Ui<Node> effectRoot{this, "effectRoot"};
  Ui<Text> bossName{this, "bossName"}, score{this, "score"}, power{this, "power"}, grade{this, "grade"};
  Ui<Text> LeftTimes{this, "LeftTimes"}, TotalTimes{this, "TotalTimes"};
  Cell<BossWinConItem> winCondition{this, "winCondition"};
  Ui<CommonIconCreateTools> prizeRoot{this, "prizeRoot"};
  Ui<Button> fightBtn{this, "fightBtn", &ExploreMainPage::StartBattle};
  Ui<Button> refreshBtn{this, "refreshBtn", &ExploreMainPage::RefreshCondition};
  Ui<Button> helpBtn{this, "helpBtn", &ExploreMainPage::OpenExplainPage};
  Ui<Button> shopBtn{this, "shopBtn", &ExploreMainPage::OpenShop};
  Ui<Button> formationBtn{this, "formationBtn", &ExploreMainPage::OpenFormationPage};
  Ui<Button> rankBtn{this, "rankBtn", &ExploreMainPage::OpenRankPage};
  Ui<Button> rewardBtn{this, "rewardBtn", &ExploreMainPage::OpenAchievePage};
  Ui<Button> bossBtn{this, "bossBtn", &ExploreMainPage::BossDetails};
  Ui<Button> conditionBtn{this, "conditionBtn", &ExploreMainPage::ConDetails};
  // 0 means that no model is loaded; it must change along with bossModel, since an equal id skips
  // loading.
  int modelId = 0;  // that is shown
  EffectInPlace<UIEffect> bossEffect;
};
