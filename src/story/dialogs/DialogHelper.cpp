/*
 * Opens talks as modal dialogs, sends the events that belong to them and sizes their lists of
 * choices. Each way of opening packs its arguments and ends in OpenTalk, which closes the current
 * talk before it asks DialogManager for the next. An event's name is looked up in the scene event
 * table, whose row decides whether listeners in the client or the server hear of it.
 */
#include "story/dialogs/DialogHelper.h"

#include "engine/layout/Groups.h"
#include "engine/lists/ScrollView.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "queries/TableDialogBlo.h"
#include "queries/TableSceneBlo.h"
#include "scene/objects/GameNpcManager.h"
#include "story/dialogs/DialogManager.h"
#include "story/Events.h"
#include "ui/kit/FlowLayout.h"

using namespace DialogConstDefine;

static void OpenTalk(const char* name, DialogData args, DialogNotice onOpened, DialogNotice onResult) {
  auto& manager = DialogManager::Instance();
  // The close may be refused, or a modal dialog that was waiting may take the free place; the
  // manager then queues the new talk.
  if (manager.IsOpeningModalDialog()) DialogManager::CloseCurrentModalDialog();
  manager.OpenDialogModal(name, false, true, std::move(args), std::move(onOpened), std::move(onResult));
}

void DialogHelper::OpenDialog(int dialogId, DialogNotice onOpened, DialogNotice onResult) {
  OpenDialog(std::make_shared<ComplexDialogOpenArgs>(dialogId), std::move(onOpened), std::move(onResult));
}

void DialogHelper::OpenDialog(std::shared_ptr<ComplexDialogOpenArgs> args, DialogNotice onOpened,
                              DialogNotice onResult) {
  OpenTalk(DialogName, std::move(args), std::move(onOpened), std::move(onResult));
}

void DialogHelper::OpenNpcDialog(int npcId, int dialogId, DialogChoices choices, DialogNotice onOpened,
                                 DialogNotice onResult) {
  const Npc* npc = GameNpcManager::Instance().FindNpcByNpcId(npcId);
  auto args = std::make_shared<NpcDialogOpenArgs>();
  static_cast<DialogChoices&>(*args) = std::move(choices);
  args->dialogId = dialogId;
  args->npcId = npcId;
  if (npc) args->context = npc->GUID;  // one who has just left can still be heard out
  OpenTalk(NpcDialogName, std::move(args), std::move(onOpened), std::move(onResult));
}

void DialogHelper::OpenDynDialog(int dialogId, DialogChoices choices, DialogNotice onOpened, DialogNotice onResult) {
  auto args = std::make_shared<DynOptionDialogArgs>();
  static_cast<DialogChoices&>(*args) = std::move(choices);
  args->dialogId = dialogId;
  OpenTalk(DynOptionDialogName, std::move(args), std::move(onOpened), std::move(onResult));
}

void DialogHelper::OpenSeaAreaShopDialog(int /*npcId*/, int dialogId) {
  OpenTalk(SeaAreaShopDialogName, std::make_shared<SeaAreaShopDialogOpenArgs>(dialogId), {}, {});
}

// Exists is asked first, because Instance would create the manager just to answer. Only a modal
// dialog counts as open.
bool DialogHelper::IsDialogOpen() { return DialogManager::Exists() && DialogManager::Instance().CurrentModalDialog(); }

TableDialog* DialogHelper::GetCurrentOpenDialogData() {
  const DialogBase* dialog = IsDialogOpen() ? DialogManager::Instance().CurrentModalDialog() : nullptr;
  // The open dialog may have been given arguments of another type; the cast then yields null, and
  // so does this method.
  const auto* args = dialog ? dialog->ArgsAs<ComplexDialogOpenArgs>() : nullptr;
  return args ? TableDialogBlo::GetTableDialogById(args->dialogId) : nullptr;
}

void DialogHelper::SendNpcDialogStart(int npcId, int dialogId) {
  Guarded("dialog", [&] { EventManager::TriggerEvent(CommonEvent::On_NpcDialogStart, npcId, dialogId); });
}
void DialogHelper::SendNpcDialogEnd(int npcId, int dialogId) {
  Guarded("dialog", [&] { EventManager::TriggerEvent(CommonEvent::On_NpcDialogEnd, npcId, dialogId); });
}

void DialogHelper::SendDialogEvent(const DialogBase& dialog, const GameObj* talkerObj, int dialogId, int optionId,
                                   std::string_view eventName, std::string_view eventArgs) {
  // A dialog loses its arguments when it is ended, and from then on nothing is sent for it.
  if (!dialog.Args()) return;
  const auto* args = dialog.ArgsAs<ComplexDialogOpenArgs>();
  const int64_t context = args ? args->context.GetOr<int64_t>(0) : 0;
  // A talker who is present gives the GUID. Otherwise the one kept as context when the talk was
  // opened is used, or 0 if there is none.
  SendDialogEvent(dialogId, optionId, talkerObj ? talkerObj->GUID : context, eventName, eventArgs);
}

void DialogHelper::SendDialogEvent(int dialogId, int optionId, int64_t talkerGuid, std::string_view eventName,
                                   std::string_view eventArgs) {
  const auto* row = TableSceneBlo::GetTableSceneEvent(eventName);
  if (!row) return;
  // Type 1 goes to the server, which gets the ids but not eventArgs. Type 0 goes on to the
  // listeners in the client, and other types do nothing.
  if (row->eventType == 1) SendDialogEventToServer(talkerGuid, dialogId, optionId);
  if (row->eventType != 0) return;
  SceneEventArgs args;
  CommonMethod::ParseSceneEventArgs(eventArgs, args);
  args.Set(DIALOG_EVENT_ARG_RAWDATA, std::string(eventArgs));
  args.Set(DIALOG_EVENT_ARG_DIALOGID, dialogId);
  args.Set(DIALOG_EVENT_ARG_OPTIONID, optionId);
  args.Set(DIALOG_EVENT_ARG_TALKEROBJ, GameObjManager::FindObjectScanAll(talkerGuid));
  // This reaches handlers registered through RegisterDialogEvent with the row's eventId, since
  // both sides build the same GameEvent from it.
  Guarded("dialog", [&] { EventManager::TriggerEvent(GameEvent<SceneEventArgs>{row->eventId}, args); });
}

void DialogHelper::SendDialogEventToServer(int64_t talkerGuid, int dialogId, int optionId) {
  Tell(msg::CSDialogInteraction{.guid = talkerGuid, .dialogId = dialogId, .optionId = optionId});
}

void DialogHelper::RegisterDialogEvent(int eventId, const Callback<void(const SceneEventArgs&)>& handler) {
  EventManager::AddEventListener(GameEvent<SceneEventArgs>{eventId}, handler);
}
void DialogHelper::UnregisterDialogEvent(int eventId, const Callback<void(const SceneEventArgs&)>& handler) {
  EventManager::RemoveEventListener(GameEvent<SceneEventArgs>{eventId}, handler);
}

static float HeightOf(const Rect& item) {
  const float preferred = PreferredSize(item, Axis::Vertical);
  return preferred > 0 ? preferred : item.Size().y;  // one that is new has not been laid out yet
}

static float GapBetween(const Node& items) {
  if (const auto* flow = items.Get<FlowLayout>()) return flow->gap;
  const auto* column = items.Get<ColumnLayout>();
  return column ? column->Spacing() : 0;
}

void DialogHelper::AdjustSelectionScrollView(ScrollView* scrollView, int maxItemCount) {
  if (!scrollView) return;
  const Node& content = scrollView->Content().node;
  std::vector<const Rect*> shown;
  for (const Node* item : content.Children()) {
    // Hidden items and those without a rect take no room and do not use up the limit.
    if (item->Active() && item->rect && std::ssize(shown) < maxItemCount) shown.push_back(item->rect);
  }
  scrollView->node.SetActive(!shown.empty());
  if (shown.empty()) return;

  const float gap = GapBetween(content);
  // Starting at -gap leaves out the gap after the last item: three items of 40 with a gap of 10
  // give -10 + 3 * 50 = 140.
  float height = -gap;
  for (const Rect* item : shown) height += HeightOf(*item) + gap;
  Rect& view = *scrollView->node.rect;
  // The preferred height is set along with the size itself, or a layout above could size the view
  // by the old one. The width stays as it is.
  if (auto* item = scrollView->node.Get<LayoutElement>()) item->SetPreferred({item->Preferred().x, height});
  view.SetSize({view.Size().x, height});
  // Scrolling is on as soon as the limit is reached: with a limit of 3, two items do not scroll,
  // while three or five do.
  scrollView->SetVertical(std::ssize(shown) == maxItemCount);
  scrollView->SetPosition(Axis::Vertical, 0);
}
