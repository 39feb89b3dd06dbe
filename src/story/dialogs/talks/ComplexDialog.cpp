/*
 * Leads the player through a talk, cell by cell, until an id says to go back or to close. Clicks,
 * choices and the skip button record an answer and call ProcessNextDialog, which sends the close
 * event, settles which cell is next and gives it to Enter or Skip. currentCell is the one shown,
 * and dialogCellsStack holds those that GoBack can return to. An answer has to be recorded before
 * moving on, because AddDialogResultInfo takes the id from currentCell.
 */
#include "story/dialogs/talks/ComplexDialog.h"

#include "base/Clock.h"
#include "base/The.h"
#include "engine/routines/Errand.h"
#include "engine/templates/Class.h"
#include "framework/actions/ActionQueueManager.h"
#include "framework/audio/CommonAudioManager.h"
#include "queries/TableDialogBlo.h"
#include "story/dialogs/DialogHelper.h"
#include "story/dialogs/DialogManager.h"
#include "story/dialogs/DialogUtils.h"

using namespace DialogConstDefine;

static Class<ComplexDialog> complexDialogEntry{"ComplexDialog"};

static constexpr int actionQueue = ActionQueueId::ACTION_QUEUE_DIALOG_ACTION;

DialogData ComplexDialog::CreateResultArgs() {
  auto made = MakeResult();
  made->dialogIds = passedDialogs;
  made->optionsIds = chosenOptions;
  made->isSkip = isSkipping;
  return made;
}

void ComplexDialog::DoInit() {
  view->contentPanelButton->onClick.Add({this, &ComplexDialog::HandleContentPanelClick});
  view->bgMaskButton->onClick.Add({this, &ComplexDialog::HandleBgMaskClick});
  view->skipButton->onClick.Add({this, &ComplexDialog::HandleSkipButtonClick});
}

void ComplexDialog::DoOpen() {
  const auto* args = ArgsAs<ComplexDialogOpenArgs>();
  if (!args) return Close();  // its opener waits for an answer
  changesScene = true;
  DialogUtils::SaveSceneLightProperties();
  CommonAudioManager::Instance().SaveBgm();
  ProcessNextDialog(args->dialogId, true);
}

// Routines end while the dialogs are hidden.
void ComplexDialog::DoResume() {
  view->actorRoot->SetPaused(false);
  if (currentCell) SetupCurrentDialogCell();
}

void ComplexDialog::DoUnInit() {
  AbortPendingAction();
  dialogCellsStack.clear();
  currentCell.reset();
}

void ComplexDialog::ProcessNextDialog(int nextDialogId, bool isFirst) {
  OnDialogCellClose();
  if (State() >= DialogState::Closing) return;  // the line's event has led elsewhere
  if (isFirst) {
    const auto* row = TableDialogBlo::GetTableDialogById(nextDialogId);
    // An opening dialog is shown as it is unless its row is marked as bootstrap; a bootstrap row
    // goes through PreProcessDialog below to find the one to show.
    if (!row || row->isBootstrap != 1) return Enter(CreateDialogCell(nextDialogId, true));
  } else if (nextDialogId == DIALOG_NEXT_DIALOGID_BACK) {
    return GoBack();
  } else if (nextDialogId == DIALOG_NEXT_DIALOGID_NONE) {
    return WrappedClose();
  }
  const int shown = ComplexDialogCellData::PreProcessDialog(nextDialogId);
  // The replacement starts from the top, since it may itself mean back or none. isCloseSignalled
  // keeps the close event from being sent a second time.
  if (shown != nextDialogId) return ProcessNextDialog(shown, isFirst);

  const Cell cell = CreateDialogCell(nextDialogId, isFirst);
  // Dropping currentCell as well keeps Enter from pushing it, so going back from the new cell
  // finds nothing and closes the talk.
  if (cell && cell->clearStack) {
    dialogCellsStack.clear();
    currentCell.reset();
  }
  if (isSkipping && cell) {
    Skip(cell);
  } else {
    Enter(cell);
  }
}

void ComplexDialog::Enter(Cell cell) {
  if (!cell) return WrappedClose();
  if (currentCell) dialogCellsStack.push_back(std::move(currentCell));
  currentCell = std::move(cell);
  SetupCurrentDialogCell();
}

void ComplexDialog::GoBack() {
  currentCell.reset();
  if (dialogCellsStack.empty()) return WrappedClose();
  // The cell that is left is not pushed: with A and B on the stack and C shown, this shows B and
  // keeps A.
  currentCell = std::move(dialogCellsStack.back());
  dialogCellsStack.pop_back();
  isSkipping = false;
  SetupCurrentDialogCell();
}

// A question is for the player to answer, and after an event they look again.
void ComplexDialog::Skip(const Cell& cell) {
  const bool asks = !cell->optionDatas.empty();
  if (asks || !cell->openEvent.empty() || !cell->closeEvent.empty()) isSkipping = false;
  if (asks) return Enter(cell);
  // Cells 5 and 6 that lead to each other note 6, then 5, then meet 6 again and end the talk;
  // without the set this recursion would not stop.
  if (!skippedDialogs.insert(cell->nextDialogId).second) return WrappedClose();  // it leads in a circle
  ProcessNextDialog(cell->nextDialogId);
}

void ComplexDialog::WrappedClose() {
  if (currentCell && currentCell->optionDatas.empty()) DialogManager::Instance().TakeLateTaps();
  OnDialogCellClose();
  const auto* args = ArgsAs<ComplexDialogOpenArgs>();
  // With manualClose the dialog stays open: its routines stop and the result is told, but Close is
  // not called here.
  if (!args || !args->manualClose) return Close();
  StopAll();
  RenewResult();
  TellResult();
}

void ComplexDialog::StandStill() {
  StopAll();
  view->SetFgMaskActive(true);
  view->SetSkipButtonActive(false);
  view->SetContinueButtonActive(false);
}

// Both lists grow together, so an option stands at the same index as the dialog it answers.
void ComplexDialog::AddDialogResultInfo(int optionId) {
  passedDialogs.push_back(currentCell->dialogId);
  chosenOptions.push_back(optionId);
}

void ComplexDialog::OnDialogCellOpen() {
  // The flag is set even if the cell has no open event, because the skip button reads it to tell
  // whether the line has opened. It is set before sending, so a call from within the event sends
  // nothing more.
  if (!currentCell || std::exchange(isOpenSignalled, true) || currentCell->openEvent.empty()) return;
  DialogHelper::SendDialogEvent(*this, nullptr, currentCell->dialogId, DIALOG_CHOICE_INDEX_NONE, currentCell->openEvent,
                                currentCell->openEventArgs);
}

void ComplexDialog::OnDialogCellClose() {
  if (!currentCell || std::exchange(isCloseSignalled, true) || currentCell->closeEvent.empty()) return;
  DialogHelper::SendDialogEvent(*this, nullptr, currentCell->dialogId, DIALOG_CHOICE_INDEX_NONE,
                                currentCell->closeEvent, currentCell->closeEventArgs);
}

void ComplexDialog::HandleContentPanelClick() {
  if (!currentCell) return;
  const Errand::Part apart(nullptr);  // who reads fast taps on at once
  AddDialogResultInfo(DIALOG_CHOICE_INDEX_NONE);
  if (currentCell->optionDatas.empty()) ProcessNextDialog(currentCell->nextDialogId);
}

void ComplexDialog::HandleBgMaskClick() {
  if (!currentCell) return;
  const Errand::Part apart(nullptr);
  AddDialogResultInfo(DIALOG_CHOICE_INDEX_NONE);
  if (currentCell->optionDatas.empty()) return ProcessNextDialog(currentCell->nextDialogId);
  // A cell with options can be left by a click beside it only if it allows cancelling; the click
  // is recorded either way.
  if (currentCell->canCancel) WrappedClose();
}

namespace {
struct LastSkip {
  // Negative until a first skip has been carried out.
  double time = -1;  // unscaled
};
}

// It is heard while a line is being set up, too, and done once that has opened. But whoever presses twice means one
// talk.
void ComplexDialog::HandleSkipButtonClick() {
  constexpr double twice = 1;
  double& last = The<LastSkip>().time;
  const double now = TheClock().unscaledTime;
  // After a skip at 10.0, a press at 10.4 is ignored while the view is covered, and one at 11.2
  // counts again.
  if (!currentCell || (view->IsCovered() && last >= 0 && now - last < twice)) return;
  // A press before the line has opened is only remembered. It does not touch last, so it cannot
  // make a later press look like the second of a pair.
  skipsOnceOpen = !isOpenSignalled;
  if (skipsOnceOpen) return;
  last = now;
  const Errand::Part apart(nullptr);
  AddDialogResultInfo(DIALOG_CHOICE_INDEX_NONE);
  // Must be set before ProcessNextDialog, which reads it to choose between Skip and Enter.
  isSkipping = true;
  skippedDialogs.clear();  // answers may lead back to their question
  ProcessNextDialog(currentCell->nextDialogId);
}

void ComplexDialog::HandleChoiceItemClick(ComplexDialogChoiceItem* sender) {
  const auto* option = sender && currentCell ? At(currentCell->optionDatas, sender->Index()) : nullptr;
  if (!option) {
    if (sender && currentCell) AddDialogResultInfo(DIALOG_CHOICE_INDEX_NONE);
    return WrappedClose();
  }
  // The mask is up before the routine starts and comes down once the answer's action is over, just
  // before the talk goes on.
  view->SetFgMaskActive(true);
  Run(GoOnWhenDone(currentCell, *option));
}

// Cell and option are taken by value because the routine can outlast the current cell and its list
// of options; references would then dangle.
Routine ComplexDialog::GoOnWhenDone(Cell cell, ComplexDialogCellOptionData option) {
  if (!option.clickEvent.empty()) {
    DialogHelper::SendDialogEvent(*this, nullptr, cell->dialogId, option.optionId, option.clickEvent,
                                  option.clickEventArgs);
  }
  Guarded(node.Name(), [&] { option.clickCallback(); });
  // The event or the callback may have opened another cell. Going on would record the answer under
  // that cell's id and leave it at once.
  if (currentCell != cell) co_return;  // the answer has led elsewhere
  if ((pendingAction = option.clickAction)) {
    ActionQueueManager::Instance().EnqueueAction(pendingAction, actionQueue);
    // Besides a finished action, AbortPendingAction ends the wait by clearing pendingAction.
    co_await Until([this] { return !pendingAction || pendingAction->IsFinished(); });
    pendingAction.reset();
  }
  view->SetFgMaskActive(false);
  AddDialogResultInfo(option.optionId);
  ProcessNextDialog(option.nextDialogId);
}

// It may still wait for its turn, and then must not begin.
void ComplexDialog::AbortPendingAction() {
  // Clearing pendingAction first releases the waiting routine. Without an action the loop does not
  // run, and one that the queue no longer holds is left alone.
  const auto action = std::exchange(pendingAction, nullptr);
  auto& queues = ActionQueueManager::Instance();
  for (int i = 0; action && i < queues.GetActionCount(actionQueue); ++i) {
    // Removing shifts the indices, so the search ends with the first match.
    if (queues.GetAction(actionQueue, i) == action) return void(queues.RemoveAction(actionQueue, i));
  }
}
