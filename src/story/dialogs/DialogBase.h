#pragma once
#include "engine/templates/Ui.h"
#include "story/dialogs/DialogRecords.h"

enum class DialogState { NotInited, Initing, Inited, Opening, Opened, Closing, Closed, UnInited };

// A panel of the story that lies above the pages. The DialogManager makes it from "restobundle/Dialogs/" and its name,
// gives it its data and opens it; `Close` hands its result back. A class fills in the hooks that it needs.
// Dialogs below another one in the tree are parts of it: they are closed, suspended and ended with it.
class DialogBase : public Component {
 public:
  DialogState State() const { return state; }
  const DialogData& Args() const { return args; }
  const DialogData& Result() const { return result; }
  template <class T>
  T* ArgsAs() const {
    return dynamic_cast<T*>(args.get());
  }
  template <class T>
  T* ResultAs() const {
    return dynamic_cast<T*>(result.get());
  }
  bool Visible() const { return visible; }
  bool ForceClosed() const { return forceClosed; }

  void Close();        // answers, unless the dialog or a part of it refuses
  void CancelClose();  // said within `DoClose`: it stays open
  void ForceClose();   // answers nobody
  void SetVisible(bool value);
  void Suspend();
  void Resume();

  DialogBase* ParentDialog() const { return cachedParentDialog; }
  bool IsRootDialog() const { return !cachedParentDialog; }
  int DialogDepth() const;  // 0 for a root
  const std::vector<Handle<DialogBase>>& SubDialogs() const { return subDialogs; }
  void OpenSubDialog(const std::string& dialogName, const std::string& id, Node* parent, DialogData data,
                     DialogNotice onOpened = {}, DialogNotice onResult = {});  // no parent: below this one

  // For the manager, in this order.
  void Init();
  void SetInited();  // by a dialog with `asyncInit`, when it is ready
  void SetData(DialogData value);
  void SetOnResultCallback(DialogNotice value) { onResultCallback = std::move(value); }
  void Open();
  void TellResult();  // once
  void UnInit();

  void OnParentChanged() override;

 protected:
  virtual DialogData CreateResultArgs() { return nullptr; }
  virtual void DoInit() {}
  virtual void DoSetData() {}
  virtual void DoOpen() {}
  virtual void DoSetVisible(bool /*visible*/) {}
  virtual void DoSuspend() {}
  virtual void DoResume() {}
  virtual void DoClose() {}
  virtual void DoForceClose() {}
  virtual void DoClearCache() {}
  virtual void DoUnInit() {}
  void RenewResult() { result = CreateResultArgs(); }

  bool asyncInit = false;   // it calls `SetInited` itself
  bool asyncClose = false;  // it tells the manager itself when it has gone

 private:
  bool CheckState(DialogState from, DialogState to) const;  // a wrong one is logged
  bool CheckReady() const { return CheckState(DialogState::Inited, DialogState::Closed); }
  bool CloseSubDialogs();
  void ClearCache();
  void JoinParent();
  void LeaveParent();

  DialogState state = DialogState::NotInited;
  DialogData args, result;
  DialogNotice onResultCallback;
  bool visible = false, closeCancelled = false, forceClosed = false;
  Handle<DialogBase> cachedParentDialog;
  std::vector<Handle<DialogBase>> subDialogs;
};
