/*
 * Takes a dialog through its life, from Init over data, opening and closing to UnInit, with a
 * virtual hook at each step. Dialogs below another in the tree register with it, and it passes
 * closing, suspending and ending on to them before its own hook runs. The loops go over copies of
 * subDialogs, because a part that ends takes itself out of the list. Close can be refused by a
 * part or by the dialog and otherwise reports to DialogManager, while ForceClose asks and tells
 * nobody.
 */
#include "story/dialogs/DialogBase.h"

#include "base/EnumText.h"
#include "story/dialogs/DialogManager.h"

using enum DialogState;

bool DialogBase::CheckState(DialogState from, DialogState to) const {
  // Compares by the order of the enumerators, so a new state must be put at its proper place among
  // them.
  if (state >= from && state <= to) return true;
  Log::Error("{}: Unexpected state: '{}'", node.Name(), text::NameOf(state));
  return false;
}

int DialogBase::DialogDepth() const { return cachedParentDialog ? cachedParentDialog->DialogDepth() + 1 : 0; }

void DialogBase::OpenSubDialog(const std::string& dialogName, const std::string& id, Node* parent, DialogData data,
                               DialogNotice onOpened, DialogNotice onResult) {
  DialogManager::Instance().OpenDialog({.dialogName = dialogName,
                                        .id = id,
                                        .parent = parent ? *parent : node,
                                        .args = std::move(data),
                                        .onOpenedCallback = std::move(onOpened),
                                        .onResultCallback = std::move(onResult)});
}

void DialogBase::Init() {
  if (!CheckState(NotInited, NotInited)) return;
  state = Initing;
  visible = node.Active();
  if (!cachedParentDialog) JoinParent();
  DoInit();
  result = CreateResultArgs();
  for (const auto& sub : std::vector(subDialogs)) sub->Init();
  CheckState(Initing, Initing);
  if (!asyncInit) state = Inited;
}

void DialogBase::SetInited() {
  if (state != Initing) return Log::Warning("{}: Not initing. State = '{}'", node.Name(), text::NameOf(state));
  state = Inited;
}

void DialogBase::SetData(DialogData value) {
  CheckReady();
  args = std::move(value);
  DoSetData();
}

void DialogBase::Open() {
  CheckReady();
  state = Opening;
  DoOpen();
  // DoOpen may already have closed the dialog, and that state must not be overwritten.
  if (state == Opening) state = Opened;
}

void DialogBase::SetVisible(bool value) {
  CheckReady();
  if (std::exchange(visible, value) == value) return;
  node.SetActive(value);
  DoSetVisible(value);
}

void DialogBase::Suspend() {
  CheckReady();
  for (const auto& sub : std::vector(subDialogs)) sub->Suspend();
  DoSuspend();
}

void DialogBase::Resume() {
  CheckReady();
  for (const auto& sub : std::vector(subDialogs)) sub->Resume();
  DoResume();
}

bool DialogBase::CloseSubDialogs() {
  for (const auto& sub : std::vector(subDialogs)) {
    if (!sub) continue;
    sub->Close();
    // A refused close leaves the state below Closing. A part that has gone, or that is still
    // closing in its own time, counts as closed. Parts closed before the refusal stay closed.
    if (sub && sub->State() < Closing) return false;
  }
  return true;
}

// One whose close is under way or done is left alone: its opener has its answer, and its node is about to go.
void DialogBase::Close() {
  if (state == Closing || state == Closed || state == UnInited) return;
  CheckReady();
  // Set before the parts and the hook run, so that a Close called from within them returns at
  // once.
  const DialogState before = std::exchange(state, Closing);
  if (!CloseSubDialogs()) {
    state = before;
    return;
  }
  result = CreateResultArgs();
  // A CancelClose from before this attempt must not count.
  closeCancelled = false;
  // What a dialog cannot put in order does not keep it on the screen.
  Guarded(node.Name(), [this] { DoClose(); });
  if (std::exchange(closeCancelled, false)) {
    state = before;
    return;
  }
  if (state == Closing) state = Closed;
  if (!asyncClose) DialogManager::Instance().NotifyDialogClose(*this);
}

void DialogBase::CancelClose() { closeCancelled = true; }

void DialogBase::ForceClose() {
  state = Closing;
  for (const auto& sub : std::vector(subDialogs)) sub->ForceClose();
  forceClosed = true;
  Guarded(node.Name(), [this] { DoForceClose(); });
  ClearCache();
  state = Closed;
}

void DialogBase::TellResult() {
  // Taken out before the call, so a callback that leads back here is not told twice.
  const DialogNotice tell = std::exchange(onResultCallback, {});
  Guarded(node.Name(), [&] { tell(this); });
}

void DialogBase::UnInit() {
  if (!CheckReady()) return;
  for (const auto& sub : std::vector(subDialogs)) sub->UnInit();
  // DoUnInit runs after this and no longer finds the arguments or the result.
  ClearCache();
  Guarded(node.Name(), [this] { DoUnInit(); });
  subDialogs.clear();
  LeaveParent();
  state = UnInited;
}

void DialogBase::ClearCache() {
  // UnInit after ForceClose comes here a second time: the hook runs again, but args and result are
  // null by then and are not released twice.
  DoClearCache();
  if (const auto data = std::exchange(args, nullptr)) data->Release();
  if (const auto data = std::exchange(result, nullptr)) data->Release();
}

void DialogBase::JoinParent() {
  auto* above = node.Parent() ? node.Parent()->GetAbove<DialogBase>() : nullptr;
  if (!above || above == cachedParentDialog) return;
  cachedParentDialog = above;
  above->subDialogs.push_back(*this);
}

void DialogBase::LeaveParent() {
  if (cachedParentDialog) std::erase(cachedParentDialog->subDialogs, this);
}

// A move below the same dialog takes it out of that dialog's parts for good.
void DialogBase::OnParentChanged() {
  // Before Init there is no parent to leave, and Init joins one itself.
  if (state == NotInited) return;
  LeaveParent();
  JoinParent();
}
