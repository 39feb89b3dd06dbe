#pragma once
#include <array>
#include <optional>

#include "base/maths/Vectors.h"
#include "story/dialogs/DialogRecords.h"

class IQueueAction;

struct ComplexDialogActorData {
  int index = 0;  // the slot, from left to right
  bool isFocused = false, isTalker = false;
  DialogActorType type = DialogActorType::Model;
  DialogActorStartPosition startPos = DialogActorStartPosition::Default;
  std::string name = {}, defaultFaceAnimName = {};
  Vec2 offset = {};
  float angle = 0, scale = 0;  // 0: as large as all
};

// One answer that the player may give.
struct ComplexDialogCellOptionData {
  std::string objName;  // of its button
  int optionId = 0;
  std::string text = {};
  int nextDialogId = -1;
  std::string clickEvent = {}, clickEventArgs = {};
  Callback<void()> clickCallback = {};
  std::shared_ptr<IQueueAction> clickAction = {};  // the talk goes on when it has finished
};

// One line of a talk with all that goes with it.
struct ComplexDialogCellData {
  static constexpr size_t slots = 5;

  // From its row; none if there is none.
  static std::shared_ptr<ComplexDialogCellData> FromTable(int dialogId, bool isFirst);
  // Some rows only lead on, by conditions. Answers the one to show, or 0.
  static int PreProcessDialog(int dialogId);

  bool isFirst = false;
  int dialogId = -1, nextDialogId = 0;  // -1: not of the table, and back to the cell before
  std::string title, content, bg;
  bool canCancel = true, clearStack = false;
  bool hideUI = false, hidePlayer = false, hideOtherPlayer = false, hideNpc = false, disableSkip = false;
  float clickInterval = 0;  // seconds in which no tap counts
  std::string openEvent, openEventArgs, closeEvent, closeEventArgs;
  std::string cameraArgs, actorArgs, effectArgs, bgm, audio;
  bool enableSetActorFocus = false;
  std::array<std::optional<ComplexDialogActorData>, slots> actorDatas;
  std::vector<ComplexDialogCellOptionData> optionDatas;
};
