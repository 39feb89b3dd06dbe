#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/recruit/ur/URRecruitData.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// --- the hero

class URRecruitHeroInfoItem : public Component {
 public:
  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<Text> skillName{this, "skillName"}, skillInstro{this, "skillInstro"};
};

class URRecruitHeroDetailPanel : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  Ui<TextureKit> HeroIcon{this, "HeroIcon"};
  Ui<Text> HeroName{this, "HeroName"}, HeroStyle{this, "HeroStyle"}, HeroAttackTarget{this, "HeroAttackTarget"},
      HeroAbility{this, "HeroAbility"}, HeroGroup{this, "HeroGroup"};
  Cell<URRecruitHeroInfoItem> Item{this, "Item"};
};

// --- what the pool gives

struct URRecruitPreviewPanelParam {
  ItemList heros{}, items{};
  std::vector<int> upHeroIds{};
};

struct boxRecruitPreShow {
  int isGet = 0;  // 1: the player has it
  msg::Ref<msg::ItemBase> herosShow{};
};

class URRecruitPreviewItem : public Component {
 public:
  void SetData(const msg::ItemBase& entry, bool isChanceUp);
  void SetSpecilItem(const boxRecruitPreShow& entry);

 private:
  Maybe<TextureKit> HeroKit{this, "HeroKit"};  // of a hero
  Maybe<CommonIcon> Icon{this, "Icon"};        // of anything else
  Ui<Node> Up{this, "Up"}, mask{this, "mask"};
  Ui<Text> Name{this, "Name"}, Quality{this, "Quality"};
};

class URRecruitPreviewPanel : public QXPage {
 public:
  using Parameter = URRecruitPreviewPanelParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void ShowHeroes(bool isOn);
  Ui<Toggle> heroTab{this, "heroTab", &URRecruitPreviewPanel::ShowHeroes};
  Ui<Node> HeroList{this, "HeroList"}, ItemList{this, "ItemList"};
  Cell<URRecruitPreviewItem> Hero{this, "Hero"}, Item{this, "Item"};
};

// --- what it has given

struct URRecruitRecordPanelParam {
  std::vector<msg::Ref<msg::URRecruitRecord>> records{};
  int allCount = 0;
};

class URRecruitRecordItem : public Component {
 public:
  void Show(const msg::ItemBase& item, int64_t time);

 private:
  Ui<Text> Name{this, "Name"}, SSR{this, "SSR"}, Time{this, "Time"};
};

class URRecruitRecordPanel : public QXPage {
 public:
  using Parameter = URRecruitRecordPanelParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Ui<InfiniteList> Content{this, "Content"};
  Ui<Text> allRecordCount{this, "allRecordCount"};
};

// --- its rewards

struct URRecruitRewardPanelParam {
  std::vector<URRecruitReward> rewards{};
};

class URRecruitRewardItem : public Component {
 public:
  void SetData(const URRecruitReward& reward);

 private:
  Cell<CommonIcon> Item{this, "Item"};
  Ui<Text> DoTimes{this, "DoTimes"};
  Ui<Node> Have{this, "Have"};
};

class URRecruitRewardPanel : public QXPage {
 public:
  using Parameter = URRecruitRewardPanelParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Cell<URRecruitRewardItem> Item{this, "Item"};
};
