/*
 * Binds the page's widgets by name and ties six buttons to their handlers, of which the reward and
 * the recommend handler do no more than open another page. The chapter tab, the three entry groups
 * and the skill panel are widgets with types of their own, so the page holds just the texts, the
 * buttons and little state. The choices themselves belong to UltimateChapter, which the private
 * methods take by const reference.
 */
#pragma once
#include "features/copies/ultimate/UCDiffSkillPanel.h"
#include "features/copies/ultimate/UCEntry.h"
#include "features/copies/ultimate/UCTabPanel.h"
#include "ui/pages/QXPage.h"

struct TableUltimateChapter;

// The ultimate challenge: a boss for each chapter, as hard as the player dares to make it, and a score for who wins.
class UltimateChallengeMainPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageRemove() override;

 private:
  using EntryType = UltimateChapter::EntryType;

  void OnChapterSelected();
  void OnEntryChanged(EntryType entryType);
  void ShowEntries(const UltimateChapter& chapter);
  void RefreshDiffEntrySelectTxt(const UltimateChapter& chapter);
  void RefreshNMEEntrySelectTxt(const UltimateChapter& chapter);
  void RefreshRewardRedPoint();
  void LetOldEntriesGo();

  void OnClickFormation();
  void OnRankPageBtn();
  // Passes no parameters, so the page that opens has to find its data elsewhere.
  void OnRewardPageBtn() { OpenPage("Challenge/UltimateChallengeRewardPage"); }
  void OnShopBtn();
  void OnTipBtn();
  void OnRecommendBtn() { OpenPage("Challenge/UltimateChallengeRecommendHeroPage"); }

  Ui<UCTabPanel> Tab{this, "Tab"};
  Ui<UCEntryGroup> DiffGroup{this, "DiffGroup"}, MEGroup{this, "MEGroup"}, NonMEGroup{this, "NonMEGroup"};
  Ui<UCDiffSkillPanel> SkillPanel{this, "SkillPanel"};
  Ui<Node> CopyPanel{this, "CopyPanel"};  // the entries; what leaves it is a copy
  Ui<Text> TitleTxt{this, "TitleTxt"}, DescTxt{this, "DescTxt"}, RecomndFightTxt{this, "RecomndFightTxt"};
  Ui<Text> BaseScoreTxt{this, "BaseScoreTxt"}, EntrySelectTxt{this, "EntrySelectTxt"};
  Ui<Text> HighestScoreTxt{this, "HighestScoreTxt"}, EnterLimitTxt{this, "EnterLimitTxt"};
  Ui<TextureKit> ChapIconTex{this, "ChapIconTex"};
  Ui<Node> RewardRedTipObj{this, "RewardRedTipObj"};
  // The handler is given as a member pointer along with this, so the button calls it on the page
  // that owns it.
  Ui<Button> EnterBtnObj{this, "EnterBtnObj", &UltimateChallengeMainPage::OnClickFormation};
  Ui<Button> rankBtn{this, "rankBtn", &UltimateChallengeMainPage::OnRankPageBtn};
  Ui<Button> rewardBtn{this, "rewardBtn", &UltimateChallengeMainPage::OnRewardPageBtn};
  Ui<Button> ShopObj{this, "ShopObj", &UltimateChallengeMainPage::OnShopBtn};
  Ui<Button> tipBtn{this, "tipBtn", &UltimateChallengeMainPage::OnTipBtn};
  Ui<Button> recommendBtn{this, "recommendBtn", &UltimateChallengeMainPage::OnRecommendBtn};

  bool firstIn = true;  // nothing has been shown yet
  // Starts empty and, unlike the Ui members, is not bound to a name.
  Handle<Node> leaving;
};
