#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/Enumerations.h"
#include "ui/buttons/ButtonCDComponent.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

class TaskTargetLocal;
struct TableRaidRunMap;

// The raid that a goal asks for.
struct TaskFightEnterPageArgs {
  int taskId = 0, taskTargetId = 0;
  msg::RaidType raidType = msg::RaidType::NONE;
  int raidId = -1, plotSeqId = -1;
};

// Stands between a goal and its raid: what waits there, and whether the crew is strong enough.
class TaskFightEnterPage : public QXPage {
 public:
  using Parameter = TaskFightEnterPageArgs;
  static Parameter Sample();

 private:
  void DoOpen() override;
  void DoReopen() override;
  void DoReturn() override { DoReopen(); }

  bool OpenInternal();
  void ShowPower();
  void ShowTalk(const TaskTargetLocal& target);
  void OnGotoButtonClick();
  void OnClickToLiftFightPointBtn();
  void EnterFightCheck();
  void EnterAllTheSame();
  static void EnterBattle(const TaskFightEnterPageArgs& raid);
  bool IsConditionRunmap() const;

  Ui<Text> taskNameLabel{this, "taskNameLabel"}, taskTargetDescLabel{this, "taskTargetDescLabel"};
  Ui<Text> recommendFightPointLabel{this, "recommendFightPointLabel"};
  Ui<Button> recommendFightPointBtn{this, "recommendFightPointBtn", &TaskFightEnterPage::OnClickToLiftFightPointBtn};
  Ui<TextureKit> bgTexture{this, "bgTexture"};
  Ui<Node> normalObj{this, "normalObj"}, bossObj{this, "bossObj"}, effectRoot{this, "effectRoot"};
  Ui<Node> dialogContentRoot{this, "dialogContentRoot"};
  Ui<Text> dialogTalkerText{this, "dialogTalkerText"}, dialogContentText{this, "dialogContentText"};
  Ui<Button> gotoButton{this, "gotoButton", &TaskFightEnterPage::OnGotoButtonClick};
  Ui<ButtonCDComponent> btnCd{this, "btnCd"};
  Ui<Text> btnText{this, "btnText"};

  TaskFightEnterPageArgs args;
  const TableRaidRunMap* _runMapData = nullptr;
};
