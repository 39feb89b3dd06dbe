/*
 * Keeps the tower page's state between server replies and ties the buttons to their handlers.
 * Sweep and reset run as routines that store the replies in the fields at the bottom before the
 * strip is redrawn.
 */
#pragma once
#include "features/challenges/tower/CrawlTowerStrip.h"
#include "protocol/challenges.h"
#include "ui/pages/QXPage.h"

// The crawl tower: a climb through numbered chapters, a fight each.
class CrawlTowerPage : public QXPage {
 public:
  using Tasks = std::vector<msg::Ref<msg::CrawlTowerTaskItem>>;
  void DoOpen() override;

 private:
  Routine Enter();
  void SetTasks(const Tasks& tasks);
  // Reads resetTimes, so it has to follow each change of it.
  void SetResetRedPoint() { resetRedPoint.SetActive(resetTimes > 0); }
  // The chapter to fight, from 1 up to the last one; after the last victory it stays at the last.
  int NextChapter() const;
  void UpdateTowerInfo();

  void ClickChallangeBtn();
  void EnterCommonFormation() const;
  void ClickCopySweepBtn() { Run(Sweep()); }
  Routine Sweep();
  void ClickResetBtn();
  Routine Reset();
  void ClickFormationBtn();
  Routine EditFormation();
  void ClickWeeksOftenBtn();
  void OnClickOpenPass() { OpenPage("CrawlTowerPassPage"); }
  void OnHelpBtn();

  Ui<CrawlTowerStrip> strip{this, "strip"};
  Ui<Node> taskRedPoint{this, "taskRedPoint"}, resetRedPoint{this, "resetRedPoint"};
  Ui<Text> resetCount{this, "resetCount"};
  Ui<Button> challengeBtn{this, "challengeBtn", &CrawlTowerPage::ClickChallangeBtn};
  Ui<Button> sweepBtn{this, "sweepBtn", &CrawlTowerPage::ClickCopySweepBtn};
  Ui<Button> resetBtn{this, "resetBtn", &CrawlTowerPage::ClickResetBtn};
  Ui<Button> formationBtn{this, "formationBtn", &CrawlTowerPage::ClickFormationBtn};
  Ui<Button> taskBtn{this, "taskBtn", &CrawlTowerPage::ClickWeeksOftenBtn};
  Ui<Button> passBtn{this, "passBtn", &CrawlTowerPage::OnClickOpenPass};
  Ui<Button> helpBtn{this, "helpBtn", &CrawlTowerPage::OnHelpBtn};

  // Handed to the task page on opening and replaced when that page reports a claim.
  Tasks taskItems;
  int resetTimes = 0, curChapterId = 0;  // resets left; the chapter that was won last
  bool isFirstPass = false;              // the next one still owes the reward of a first victory
};
