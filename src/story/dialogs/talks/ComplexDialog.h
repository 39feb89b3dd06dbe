#pragma once
#include "base/Hold.h"
#include "story/dialogs/actors/DialogActorAnimation_Animation.h"
#include "story/dialogs/animations/DialogCameraAnimation_Move.h"
#include "story/dialogs/DialogBase.h"
#include "story/dialogs/talks/DialogEffects.h"
#include "story/dialogs/talks/DialogView.h"

class CommonAudioPlayOperation;

// A talk: cell after cell of TableDialog, each when the player has tapped or answered. What the next one is, cells and
// answers say; the cells before wait on a stack, so that a question in between leads back.
class ComplexDialog : public DialogBase {
 public:
  using Cell = std::shared_ptr<ComplexDialogCellData>;

  void ProcessNextDialog(int nextDialogId, bool isFirst = false);
  void WrappedClose();
  void StandStill();  // until it is closed: what it has led to is on its way
  const ComplexDialogCellData* GetCurrentDialogCell() const { return currentCell.get(); }

  void HandleContentPanelClick();
  void HandleBgMaskClick();
  void HandleSkipButtonClick();
  void HandleChoiceItemClick(ComplexDialogChoiceItem* sender);

 protected:
  virtual Cell CreateDialogCell(int dialogId, bool isFirst) {
    return ComplexDialogCellData::FromTable(dialogId, isFirst);
  }
  virtual std::shared_ptr<ComplexDialogResultArgs> MakeResult() const {
    return std::make_shared<ComplexDialogResultArgs>();
  }

  DialogData CreateResultArgs() override;
  void DoInit() override;
  void DoOpen() override;
  void DoSuspend() override { view->actorRoot->SetPaused(true); }
  void DoResume() override;
  void DoClose() override { LeaveScene(); }
  void DoForceClose() override { LeaveScene(); }
  void DoUnInit() override;

 private:
  // The road from cell to cell.
  void Enter(Cell cell);
  void Skip(const Cell& cell);
  void GoBack();
  void AddDialogResultInfo(int optionId);
  void OnDialogCellOpen();
  void OnDialogCellClose();

  // One cell.
  void SetupCurrentDialogCell();
  Routine SetupCell(Cell cell);
  Routine FreeTapsAfter(Running setup);
  void SetScene(const ComplexDialogCellData& cell);
  void SetCameraAndLight(const ComplexDialogCellData& cell);
  Routine ShowEffects(Cell cell);
  Routine GoOnWhenDone(Cell cell, ComplexDialogCellOptionData option);
  void AbortPendingAction();
  void StopVoice();
  void LeaveScene();

  Ui<DialogView> view{this, "view"};
  DialogCameraController cameraController;
  DialogActorController actorController;
  DialogEffects effects;
  std::shared_ptr<CommonAudioPlayOperation> voice;

  std::vector<Cell> dialogCellsStack;  // below the current one
  Cell currentCell;
  std::vector<int> passedDialogs, chosenOptions;  // for the result
  std::set<int> skippedDialogs;
  std::shared_ptr<IQueueAction> pendingAction;
  Hold unseen;
  bool isSkipping = false, changesScene = false, usesDialogCamera = false;
  bool isOpenSignalled = false, isCloseSignalled = false, skipsOnceOpen = false;
};
