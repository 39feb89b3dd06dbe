#pragma once
#include <deque>

#include "story/dialogs/DialogBase.h"
#include "story/dialogs/LateTaps.h"

class StoryBubbleDialog;
struct GetPageParam;

// Opens and owns all dialogs:
//   DialogManager::Instance().OpenDialogModal("ComplexDialog", false, true, data, {}, {this, &Quest::GoOn});
// While a modal one is open, further requests wait. Talks are opened by the DialogHelper.
class DialogManager : public Component {
 public:
  static DialogManager& Instance();  // that of the first scene; without one, a blank one is made
  static bool Exists() { return instance; }

  void OpenDialog(const std::string& dialogName, DialogData args = {}, DialogNotice onOpened = {},
                  DialogNotice onResult = {}) {
    OpenDialog(dialogName, false, false, std::move(args), std::move(onOpened), std::move(onResult));
  }
  void OpenDialog(const std::string& dialogName, bool hidePages, bool fullScreenMask, DialogData args = {},
                  DialogNotice onOpened = {}, DialogNotice onResult = {});
  void OpenDialogModal(const std::string& dialogName, bool hidePages, bool fullScreenMask, DialogData args = {},
                       DialogNotice onOpened = {}, DialogNotice onResult = {});
  void OpenDialog(OpenDialogInfo info);

  bool IsOpeningModalDialog() const { return isOpeningModalDialog; }  // so requests wait
  DialogBase* CurrentModalDialog() const { return currentModalDialog; }
  static void CloseCurrentModalDialog();

  // Ends every dialog without an answer.
  void ClearAllDialogs(bool cancelPendingDialogs);
  void CancellAllPendingDialogs(bool stopOnModalDialog);
  void CancellAllPendingModalDialogs(bool stopOnNormalDialog);
  size_t PendingDialogs() const { return pendingOpenDialogInfos.size(); }
  void NotifyDialogClose(DialogBase& dialog);  // by the dialog
  void UnInit();

  void ShowFullScreenMask() { fullScreenMask->SetActive(true); }
  void HideFullScreenMask() { fullScreenMask->SetActive(false); }
  void TakeLateTaps() { lateTaps->Take(); }
  void HideUI();
  void ShowUI();

  void OnPlayStoryUIBubble(const std::string& content);
  void OnPlayStoryUIBubbleEnd();
  static void OpenDialogGetPage(GetPageParam data);  // what a choice has brought
  static void CloseDialogGetPage();

  void OnCreate() override;
  void ListenToStories();

 private:
  Node* Make(const std::string& path, Node& parent);
  bool OpenDialogInternal(const OpenDialogInfo& info);
  DialogBase* MakeDialog(const OpenDialogInfo& info);
  void OpenQueued(const OpenDialogInfo& info);
  void ProcessPendingDialogQueue();
  void DropFront(bool modal, bool stopsAtOthers);
  void End(DialogBase& dialog);
  std::vector<Handle<DialogBase>> RootDialogs() const;

  static inline Handle<DialogManager> instance;
  Ui<Node> fullScreenMask{this, "fullScreenMask"};  // takes every touch
  Ui<LateTaps> lateTaps{this, "late"};
  bool isOpeningModalDialog = false;
  Handle<DialogBase> currentModalDialog;
  std::deque<OpenDialogInfo> pendingOpenDialogInfos;
  std::vector<Handle<DialogBase>> allRootDialogs;  // in the order of their opening
  Handle<StoryBubbleDialog> storyBubble;
};
