/*
 * Makes dialogs from templates, opens them and ends them, with one modal dialog at a time. While a
 * modal one is open or on its way, OpenDialog puts new requests into a queue, and
 * NotifyDialogClose sets that queue going again once a closed dialog has given its answer. Opening
 * keeps a fixed order: the node is made, the opener is told, then come Init, the data, showing and
 * Open. ClearAllDialogs ends the open dialogs without answering their openers.
 */
#include "story/dialogs/DialogManager.h"

#include "assets/AssetManager.h"
#include "engine/layout/LayoutSource.h"
#include "engine/templates/Class.h"
#include "engine/widgets/Image.h"
#include "features/rewards/GetPageParam.h"
#include "framework/actions/ActionQueueManager.h"
#include "framework/events/EventManager.h"
#include "framework/events/Lifelong.h"
#include "story/dialogs/StoryBubbleDialog.h"
#include "story/Events.h"
#include "ui/pages/PageManager.h"
#include "ui/widgets/AssetAutoReleasePool.h"
#include "ui/widgets/CopyCreated.h"
#include "ui/widgets/TransformUtility.h"

static Class<DialogManager> dialogManagerEntry{"DialogManager"};

DialogManager& DialogManager::Instance() {
  // OnCreate sets the instance, so the return below relies on Add having run it.
  if (!instance) {
    Node& root = MakeNode("DialogManager");
    root.Survive();
    root.Add<DialogManager>();
  }
  return *instance;
}

// It covers its parent, whatever else is laid out there.
static void CoverParent(Node& made) {
  TransformUtility::ResetRectTransform(made.GetOrAdd<Rect>());
  made.GetOrAdd<LayoutElement>().SetIgnored(true);
}

void DialogManager::OnCreate() {
  instance = this;
  node.GetOrAdd<Rect>();
  CoverParent(*fullScreenMask);
  fullScreenMask->GetOrAdd<Image>().SetColor(Color::clear);
  HideFullScreenMask();
  CoverParent(lateTaps->node);
  ListenToStories();
}

void DialogManager::ListenToStories() {
  HearAlways(*this, CommonEvent::On_Story_Cell_PlayUI_Bubble, &DialogManager::OnPlayStoryUIBubble);
  HearAlways(*this, CommonEvent::On_Story_Cell_PlayUIEnd_Bubble, &DialogManager::OnPlayStoryUIBubbleEnd);
}

void DialogManager::OpenDialog(const std::string& dialogName, bool hidePages, bool masks, DialogData args,
                               DialogNotice onOpened, DialogNotice onResult) {
  OpenDialog({.dialogName = dialogName,
              .hidePages = hidePages,
              .fullScreenMask = masks,
              .args = std::move(args),
              .onOpenedCallback = std::move(onOpened),
              .onResultCallback = std::move(onResult)});
}

void DialogManager::OpenDialogModal(const std::string& dialogName, bool hidePages, bool masks, DialogData args,
                                    DialogNotice onOpened, DialogNotice onResult) {
  OpenDialog({.dialogName = dialogName,
              .modal = true,
              .hidePages = hidePages,
              .fullScreenMask = masks,
              .args = std::move(args),
              .onOpenedCallback = std::move(onOpened),
              .onResultCallback = std::move(onResult)});
}

void DialogManager::OpenDialog(OpenDialogInfo info) {
  // Requests that are not modal wait here too, so that all of them keep their order.
  if (isOpeningModalDialog) return pendingOpenDialogInfos.push_back(std::move(info));
  OpenDialogInternal(info);
}

// A copy that keeps its template loaded.
Node* DialogManager::Make(const std::string& path, Node& parent) {
  const auto source = AssetManager::Instance().LoadAssetImmediately<Template>(path);
  if (!source) return nullptr;
  Node& made = CopyCreated(*source, &parent);
  // "restobundle/Dialogs/NpcDialog" names the node "NpcDialog". Without a slash, npos + 1 wraps to
  // 0 and the whole path is the name.
  made.SetName(path.substr(path.rfind('/') + 1));
  CoverParent(made);
  made.GetOrAdd<AssetAutoReleasePoolComponent>().RegisterReference(path);
  return &made;
}

DialogBase* DialogManager::MakeDialog(const OpenDialogInfo& info) {
  if (info.dialogName.empty()) {
    Log::Error("DialogManager: OpenDialog: Input dialog name is null or empty.");
    return nullptr;
  }
  const std::string path = "Dialogs/" + info.dialogName;
  Node* made = Make("restobundle/" + path, info.parent ? *info.parent : node);
  if (!made) {
    Log::Error("DialogManager: OpenDialog: could not load dialog at path '{}'", path);
    return nullptr;
  }
  auto* dialog = made->Get<DialogBase>();
  if (!dialog) {
    Log::Error("DialogManager: OpenDialog: The loaded dialog '{}' does not have any DialogBase component.", path);
    Destroy(made);
  }
  return dialog;
}

bool DialogManager::OpenDialogInternal(const OpenDialogInfo& info) {
  const auto spelled = [](bool value) { return value ? "True" : "False"; };
  Log::Info("DialogManager: Opening dialog '{}', modal={}, hidePages={}', args='{}'", info.dialogName,
            spelled(info.modal), spelled(info.hidePages), info.args ? info.args->ToString() : "(null)");
  const Handle<DialogBase> dialog = MakeDialog(info);
  if (!dialog) {
    info.onOpenedCallback(nullptr);
    return false;
  }
  if (!info.parent) allRootDialogs.push_back(dialog);
  if (info.modal) {
    // Set before any callback or hook runs, so that a dialog requested from one of them is queued.
    isOpeningModalDialog = true;
    currentModalDialog = dialog;
  }
  if (info.hidePages) EventManager::TriggerEvent(CommonEvent::On_DialogHideTownPage);
  if (info.fullScreenMask) ShowFullScreenMask();

  const bool succeeded = Guarded(info.dialogName, [&] {
    // The opener hears of the dialog before Init, so it gets one that has no data yet.
    info.onOpenedCallback(dialog);
    dialog->Init();
    dialog->SetOnResultCallback(info.onResultCallback);
    dialog->SetData(info.args);
    // It may have closed itself over its data.
    if (dialog->State() >= DialogState::Closing) return;
    dialog->SetVisible(true);
    dialog->Open();
  });
  if (!succeeded && dialog && dialog->State() < DialogState::Closing)
    dialog->Close();  // or it would lock the player in
  // True means that the dialog was made, even if a step above failed and it was closed again.
  return true;
}

void DialogManager::NotifyDialogClose(DialogBase& dialog) {
  // The callback may end the dialog, for instance through ClearAllDialogs; the Handle shows
  // whether it is still there.
  const Handle<DialogBase> closed = dialog;
  // The answer must come before End, because UnInit drops the result. What the callback opens
  // while isOpeningModalDialog is still set joins the queue, which is worked off right after.
  dialog.TellResult();
  if (closed) End(*closed);
  ProcessPendingDialogQueue();
}

void DialogManager::End(DialogBase& dialog) {
  if (dialog.State() != DialogState::UnInited) dialog.UnInit();
  std::erase(allRootDialogs, &dialog);
  if (currentModalDialog == &dialog) currentModalDialog = nullptr;
  dialog.node.SetActive(false);  // it is destroyed after this frame was drawn
  Destroy(&dialog.node);
}

// All that wait up to the first modal one are opened, one after the other.
void DialogManager::ProcessPendingDialogQueue() {
  bool hidesPages = false, masks = false;
  isOpeningModalDialog = false;
  // With a normal A, a modal B and a normal C waiting, A and B are sent off, and C stays until the
  // queue is processed again.
  while (!pendingOpenDialogInfos.empty() && !isOpeningModalDialog) {
    OpenDialogInfo info = std::move(pendingOpenDialogInfos.front());
    pendingOpenDialogInfos.pop_front();
    hidesPages |= info.hidePages;
    masks |= info.fullScreenMask;
    // Raised before the dialog exists, so that requests arriving during the delay line up behind
    // it.
    isOpeningModalDialog = info.modal;
    const auto open = [self = Handle(this), info = std::move(info)] {
      if (self) self->OpenQueued(info);
    };
    ActionQueueManager::Instance().EnqueueAction(ActionQueueHelper::DelayCoroutine(open, 1));
  }
  // With nothing waiting both flags are false: the mask goes and the pages are told to show again.
  fullScreenMask->SetActive(masks);
  EventManager::TriggerEvent(hidesPages ? CommonEvent::On_DialogHideTownPage : CommonEvent::On_DialogShowTownPage);
}

// A modal one that cannot be opened makes room for the next.
void DialogManager::OpenQueued(const OpenDialogInfo& info) {
  // The flag was raised for this dialog when it left the queue. As nothing was made, no close
  // would follow to lower it, and the others would go on waiting.
  if (!OpenDialogInternal(info) && info.modal && !currentModalDialog) ProcessPendingDialogQueue();
}

void DialogManager::CloseCurrentModalDialog() {
  if (Exists() && instance->currentModalDialog) instance->currentModalDialog->Close();
}

std::vector<Handle<DialogBase>> DialogManager::RootDialogs() const {
  // A dialog opened as a root may since have joined another one, and is then ended along with
  // that. Callers get a list of their own, so they can end dialogs while they go through it.
  return All(allRootDialogs, [](const DialogBase& dialog) { return dialog.IsRootDialog(); });
}

void DialogManager::ClearAllDialogs(bool cancelPendingDialogs) {
  if (cancelPendingDialogs) CancellAllPendingDialogs(false);
  const auto roots = RootDialogs();
  for (const auto& dialog : std::views::reverse(roots)) {
    if (!dialog) continue;
    // ForceClose does not report to the manager, so End has to be called here, and the queue is
    // not set going.
    dialog->ForceClose();
    End(*dialog);
  }
  allRootDialogs.clear();
  isOpeningModalDialog = false;
  currentModalDialog = nullptr;
  HideFullScreenMask();
}

void DialogManager::DropFront(bool modal, bool stopsAtOthers) {
  // With normal, normal, modal, normal waiting, modal = false and stopsAtOthers = true drop the
  // first two and leave the modal one in front. Without stopsAtOthers the whole queue goes,
  // whatever modal says.
  auto& waiting = pendingOpenDialogInfos;
  while (!waiting.empty() && (!stopsAtOthers || waiting.front().modal == modal)) waiting.pop_front();
}

void DialogManager::CancellAllPendingDialogs(bool stopOnModalDialog) {
  DropFront(false, stopOnModalDialog);
  Log::Info("DialogManager: Cancelled all pending dialogs{}", stopOnModalDialog ? " (stopped on modal dialog)" : "");
}

void DialogManager::CancellAllPendingModalDialogs(bool stopOnNormalDialog) {
  DropFront(true, stopOnNormalDialog);
  Log::Info("DialogManager: Cancelled all pending {}",
            stopOnNormalDialog ? "modal dialogs (stopped on normal dialog)" : "open dialogs");
}

void DialogManager::UnInit() {
  StopAll();
  ClearAllDialogs(true);
}

void DialogManager::HideUI() {
  // The dialogs are suspended while the manager's node is still active. ShowUI goes the other way
  // round: first the node, then Resume.
  for (const auto& dialog : RootDialogs()) dialog->Suspend();
  node.SetActive(false);
}

void DialogManager::ShowUI() {
  node.SetActive(true);
  for (const auto& dialog : RootDialogs()) dialog->Resume();
}

void DialogManager::OnPlayStoryUIBubble(const std::string& content) {
  if (!storyBubble) {
    const Node* made = Make("restobundle/Prefab/StorySimpleDialog", node);
    storyBubble = made ? made->Get<StoryBubbleDialog>() : nullptr;
  }
  if (storyBubble) storyBubble->PlayStoryBubble(content);
}

void DialogManager::OnPlayStoryUIBubbleEnd() {
  // The pointer is cleared along with the bubble, so the next text makes a new one.
  if (storyBubble) Destroy(&std::exchange(storyBubble, nullptr)->node);
}

void DialogManager::OpenDialogGetPage(GetPageParam data) { OpenPage("GetPage", std::move(data)); }
void DialogManager::CloseDialogGetPage() { ClosePage("GetPage"); }
