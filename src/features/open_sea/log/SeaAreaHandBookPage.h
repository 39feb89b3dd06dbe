/*
 * Declares the log page, its five tab contents and the rows they list. The contents share the base
 * SeaAreaTab, which decides when to load, while each subclass says in OnShowTab what to load. The
 * page drives them through ShowTab when a tab is picked and through AskAgain when the player comes
 * back to it. Rows keep the id of their target, so that a later press knows where to go.
 */
#pragma once
#include "engine/text/Text.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/pages/SubContentTabPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tabs/UITab.h"

namespace msg {
struct BountyHuntWantedBoss;
struct SCGetAllSceneTaskInfo;
struct SCKraGetLog;
struct SceneTaskInfo;
}
struct TableSeaAreaInfo;
struct TableSeaAreaIslandInfo;

// The handbook of the open sea. Each of its tabs asks for what it shows when it is first seen, also after a while away.
class SeaAreaTab : public Component {
 public:
  // Expects the node to be active already; loads only if the tab is not marked as shown.
  void ShowTab();
  // Called for every tab on return, whether visible or hidden.
  void AskAgain();

 private:
  virtual void OnShowTab() = 0;
  // Set by the first showing and cleared by AskAgain while the tab is hidden.
  bool wasShown = false;
};

class SeaAreaSailRecordCell : public Component {
 public:
  // Needs a type that has a row in the statistics table.
  void SetItem(int type, float value);

 private:
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> recordNameText{this, "recordNameText"}, taskStatistics{this, "taskStatistics"};
};

// What the player has done at sea today and yesterday.
class SeaAreaSailRecordSubPage : public SeaAreaTab {
 private:
  void OnShowTab() override;
  Routine Fetch();
  void SetOneDayRecordContent(int day);
  // Next goes back in time: from today, 0, to yesterday, 1.
  void OnNext() { SetOneDayRecordContent(1); }
  void OnPrev() { SetOneDayRecordContent(0); }

  Ui<Text> titleText{this, "titleText"};
  Cell<SeaAreaSailRecordCell> record{this, "record"};
  Ui<Button> nextBtn{this, "nextBtn", &SeaAreaSailRecordSubPage::OnNext};
  Ui<Button> prevBtn{this, "prevBtn", &SeaAreaSailRecordSubPage::OnPrev};
  // Empty until the first reply; the day must not be drawn before that.
  msg::Ref<msg::SCKraGetLog> allRecords;
  // 0 is today and 1 is yesterday; kept across reloads.
  int shownDay = 0;
};

// One sea after the other.
class SeaAreaSeaDescSubPage : public SeaAreaTab {
 private:
  void OnCreate() override;
  void OnShowTab() override;
  void ShowPage(int index);
  // May ask for an index past the end, as ShowPage ignores those.
  void OnNext() { ShowPage(curPageIdx + 1); }
  void OnPrev() { ShowPage(curPageIdx - 1); }

  Ui<TextureKit> seaAreaImage{this, "seaAreaImage"}, seaAreaBuffIcon{this, "seaAreaBuffIcon"};
  Ui<Text> seaAreaNameText{this, "seaAreaNameText"}, seaAreaDescText{this, "seaAreaDescText"};
  Ui<Text> seaAreaBuffNameText{this, "seaAreaBuffNameText"}, seaAreaBuffDescText{this, "seaAreaBuffDescText"};
  Ui<Text> curReputationName{this, "curReputationName"}, reputationValueText{this, "reputationValueText"};
  Ui<CommonIconCreateTools> recommendShips{this, "recommendShips"};
  Ui<Button> nextBtn{this, "nextBtn", &SeaAreaSeaDescSubPage::OnNext};
  Ui<Button> prevBtn{this, "prevBtn", &SeaAreaSeaDescSubPage::OnPrev};
  // Position in the cached sea table, not a sea's id; changed only by ShowPage once the index is
  // found valid.
  int curPageIdx = 0;
};

class SeaAreaBossSubPageItem : public Component {
 public:
  void SetData(const msg::BountyHuntWantedBoss& boss);

 private:
  void OnGotoBtn();

  Ui<TextureKit> bossIcon{this, "bossIcon"};
  Ui<Text> nameTxt{this, "nameTxt"}, posTxt{this, "posTxt"}, timeTxt{this, "timeTxt"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Button> btn{this, "btn", &SeaAreaBossSubPageItem::OnGotoBtn};
  // Set only for a boss with a table row; otherwise the button is hidden.
  int areaId = 0;
};

class SeaAreaBossSubPage : public SeaAreaTab {
 private:
  void OnCreate() override;
  void OnShowTab() override;
  void UpdateInfo();

  Cell<SeaAreaBossSubPageItem> item{this, "item"};
  Ui<Text> noBosses{this, "noBosses"};
};

class SeaAreaTaskSubPageItem : public Component {
 public:
  void SetData(const TableSeaAreaIslandInfo& island, const msg::SceneTaskInfo& info);

 private:
  void OnGotoBtn();

  Ui<TextureKit> tex{this, "tex"};
  Ui<Text> nameTxt{this, "nameTxt"}, descTxt{this, "descTxt"}, taskNumTxt{this, "taskNumTxt"};
  Ui<Button> gotoBtn{this, "gotoBtn", &SeaAreaTaskSubPageItem::OnGotoBtn};
  int npcId = 0;
};

// How many tasks each island still has.
class SeaAreaTaskSubPage : public SeaAreaTab {
 private:
  // Nothing is drawn before the reply, and a failed one leaves the list as it was.
  void OnShowTab() override { Run(Fetch()); }
  Routine Fetch();

  Cell<SeaAreaTaskSubPageItem> item{this, "item"};
  Ui<Text> todayTaskNum{this, "todayTaskNum"};
};

class SeaAreaExplainSubPage : public SeaAreaTab {
 private:
  // Has nothing to load, but the base class demands an answer.
  void OnShowTab() override {}
};

class SeaAreaHandBookPage : public QXPage {
 public:
  using Parameter = SubContentTabPageParam;
  void DoOpen() override;
  void DoReturn() override;

 private:
  // Takes the tab's number counted from 1.
  void OpenTab(int tab);
  // The order must match the tab names in DoOpen, since OpenTab pairs them by position.
  std::array<SeaAreaTab*, 5> Contents() { return {&*records, &*seas, &*bosses, &*tasks, &*explain}; }

  Ui<UITab> tabs{this, "tabs"};
  Ui<SeaAreaSailRecordSubPage> records{this, "records"};
  Ui<SeaAreaSeaDescSubPage> seas{this, "seas"};
  Ui<SeaAreaBossSubPage> bosses{this, "bosses"};
  Ui<SeaAreaTaskSubPage> tasks{this, "tasks"};
  Ui<SeaAreaExplainSubPage> explain{this, "explain"};
};
