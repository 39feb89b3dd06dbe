/*
 * Declares the pages of the search game and the row that stands for one level. The main page leads
 * on through its buttons for tasks, single mode and multi mode. The level page keeps the chosen
 * difficulty and a list of level rows, while the task page keeps the chosen tab and the task types
 * behind its tabs. Widgets are fields tied to their page by name, and a button also takes the
 * private method that answers its click.
 */
#pragma once
#include "engine/text/Text.h"
#include "features/mini_games/find_item/FindItemManager.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/rewards/CommonTaskItem.h"
#include "ui/tabs/UITab.h"

// The way into the search for lost things.
class FindItemMainPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void RefreshUI();
  void OnHelpButtonClick() { FindItemManager::ShowRules(); }
  void OnTaskButtonClick();
  void OnSingleModeButtonClick();
  void OnMultiModeButtonClick();

  Ui<Text> activityNameText{this, "activityNameText"}, activityDurationText{this, "activityDurationText"};
  Ui<Text> scoreText{this, "scoreText"};
  Ui<Button> helpButton{this, "helpButton", &FindItemMainPage::OnHelpButtonClick};
  Ui<Button> taskButton{this, "taskButton", &FindItemMainPage::OnTaskButtonClick};
  Ui<Button> singleModeButton{this, "singleModeButton", &FindItemMainPage::OnSingleModeButtonClick};
  Ui<Button> multiModeButton{this, "multiModeButton", &FindItemMainPage::OnMultiModeButtonClick};
};

class FindItemLevelItem : public Component {
 public:
  void RefreshUI(int copyId, int difficulty);
  // Has the same parameter as FindItemLevelSelectPage::OnChallengeButtonClick, so a page can take
  // the challenge over and the row needs no knowledge of it.
  Callback<void(int copyId)> onChallenge;

 private:
  void OnChallengeButtonClick();

  Ui<TextureKit> thumbnailImage{this, "thumbnailImage"};
  Ui<Text> nameText{this, "nameText"}, unlockTimeText{this, "unlockTimeText"};
  Ui<Button> challengeButton{this, "challengeButton", &FindItemLevelItem::OnChallengeButtonClick};
  Ui<Node> passedMark{this, "passedMark"}, lockedMask{this, "lockedMask"};
  // The click handler takes no argument, so the row itself has to remember which level it stands
  // for.
  int copyId = 0;
};

// The pictures, in three difficulties.
class FindItemLevelSelectPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void RefreshLevelList();
  void OnDifficultyChanged(int difficulty);
  void OnChallengeButtonClick(int copyId);
  void OnTaskButtonClick();

  Ui<UITab> difficulties{this, "difficulties"};
  Cell<FindItemLevelItem> levelContent{this, "levelContent"};
  Ui<Button> taskButton{this, "taskButton", &FindItemLevelSelectPage::OnTaskButtonClick};
  // Begins at 1, so the page has a difficulty before a tab is touched.
  int selectedDifficulty = 1;
};

// The search's tasks, in a tab for each kind.
class FindItemTaskPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void InitTaskTypeTab();
  void RefreshUI();
  void OnTaskTypeSelected(int index);
  void RefreshTaskList();

  Ui<UITab> taskTypeTab{this, "taskTypeTab"};
  Ui<TaskInfinityScrollView> tasks{this, "tasks"};
  std::vector<int> types;  // of the tabs
  // Begins at -1, which is no position in types.
  int selectedTaskType = -1;
};
