#pragma once
#include "data/common/Arguments.h"
#include "story/dialogs/DialogRecords.h"

class GameObj;
class ScrollView;
struct TableDialog;

namespace DialogConstDefine {
inline constexpr int DIALOG_CHOICE_INDEX_NONE = -1, DIALOG_NEXT_DIALOGID_NONE = 0, DIALOG_NEXT_DIALOGID_BACK = -1,
                     DIALOG_MODELID_PLAYER = -1, DIALOG_MODELID_INVALID = 0;
inline constexpr const char *DIALOG_EVENT_ARG_RAWDATA = "__rawData__", *DIALOG_EVENT_ARG_DIALOGID = "__dialogId__",
                            *DIALOG_EVENT_ARG_OPTIONID = "__optionId__", *DIALOG_EVENT_ARG_TALKEROBJ = "__talkerObj__";
inline constexpr const char *DIALOG_ACTOR_DEFAULT_FACE_ANIM_NAME = "face_n",
                            *DIALOG_ACTOR_DEFAULT_TALK_ANIM_NAME = "talk", *DIALOG_BG_NONE = "_none";
}

// Opens talks, rows of TableDialog, over the scene:
//   DialogHelper::OpenDialog(1001001, {}, [] { GoOn(); });
//   DialogHelper::OpenNpcDialog(npcId, 0);  // 0: what this person always says
// A talk that is open already is closed first. The callbacks take the dialog, or nothing.
struct DialogHelper {
  static constexpr const char *DialogName = "ComplexDialog", *NpcDialogName = "NpcDialog",
                              *DynOptionDialogName = "DynOptionDialog", *SeaAreaShopDialogName = "SeaAreaShopDialog";

  static void OpenDialog(int dialogId, DialogNotice onOpened = {}, DialogNotice onResult = {});
  static void OpenDialog(std::shared_ptr<ComplexDialogOpenArgs> args, DialogNotice onOpened = {},
                         DialogNotice onResult = {});
  static void OpenNpcDialog(int npcId, int dialogId, DialogChoices choices = {}, DialogNotice onOpened = {},
                            DialogNotice onResult = {});
  static void OpenDynDialog(int dialogId, DialogChoices choices, DialogNotice onOpened = {},
                            DialogNotice onResult = {});
  static void OpenSeaAreaShopDialog(int npcId, int dialogId);

  static bool IsDialogOpen();
  static TableDialog* GetCurrentOpenDialogData();  // the row that the open talk began with

  static void SendNpcDialogStart(int npcId, int dialogId);
  static void SendNpcDialogEnd(int npcId, int dialogId);

  // What a row of TableSceneEvent calls for: an event of the client, or a message to the server.
  static void SendDialogEvent(const DialogBase& dialog, const GameObj* talkerObj, int dialogId, int optionId,
                              std::string_view eventName, std::string_view eventArgs);
  static void SendDialogEvent(int dialogId, int optionId, int64_t talkerGuid, std::string_view eventName,
                              std::string_view eventArgs);
  static void SendDialogEventToServer(int64_t talkerGuid, int dialogId, int optionId);
  static void RegisterDialogEvent(int eventId, const Callback<void(const SceneEventArgs&)>& handler);
  static void UnregisterDialogEvent(int eventId, const Callback<void(const SceneEventArgs&)>& handler);

  // Makes a list of choices as high as so many of them; more are scrolled to.
  static void AdjustSelectionScrollView(ScrollView* scrollView, int maxItemCount);
};
