#pragma once
#include "base/Any.h"
#include "base/Callback.h"

class DialogBase;
class Node;

enum class DialogActorType { Model, Npc, Image };
enum class DialogActorStartPosition { None, Default, U, D, L, R };  // from where an actor comes

// What a dialog is opened with, and what it answers. `Release` empties it once the dialog is done.
struct IDialogData {
  virtual ~IDialogData() = default;
  virtual void Release() {}
  virtual std::string ToString() const { return "(data)"; }  // for the log
};
using DialogData = std::shared_ptr<IDialogData>;

// Is given the dialog; none where it could not be opened.
using DialogNotice = Callback<void(DialogBase* dialog)>;

// One request to the DialogManager.
struct OpenDialogInfo {
  std::string dialogName;
  bool modal = false, hidePages = false, fullScreenMask = false;
  std::string id = {};
  Handle<Node> parent = {};  // none: the manager
  DialogData args = {};
  DialogNotice onOpenedCallback = {}, onResultCallback = {};
};

struct ComplexDialogOpenArgs : IDialogData {
  explicit ComplexDialogOpenArgs(int dialogId = 0) : dialogId(dialogId) {}
  void Release() override;

  int dialogId;              // the first cell
  Any context;               // the GUID of the scene object that talks
  bool manualClose = false;  // at its end the dialog answers, and stays until its opener closes it
};

struct ComplexDialogResultArgs : IDialogData {
  void Release() override;

  std::vector<int> dialogIds, optionsIds;  // step by step; -1 where nothing was chosen
  bool isSkip = false;                     // it ended while it was being skipped
};

// Choices that the opener adds to those of the first cell, each with what it does.
struct DialogChoices {
  std::vector<std::string> choices;
  std::vector<Callback<void()>> callbacks;

  size_t Count() const { return std::min(choices.size(), callbacks.size()); }
};

struct NpcDialogOpenArgs : ComplexDialogOpenArgs, DialogChoices {
  void Release() override;
  std::string ToString() const override { return fmt::format("NpcId:{}", npcId); }

  int npcId = -1;
};
struct NpcDialogResultArgs : ComplexDialogResultArgs {};

struct DynOptionDialogArgs : ComplexDialogOpenArgs, DialogChoices {
  void Release() override;
};

struct SeaAreaShopDialogOpenArgs : ComplexDialogOpenArgs {
  using ComplexDialogOpenArgs::ComplexDialogOpenArgs;
};

struct SimpleDialogOpenArgs : IDialogData, DialogChoices {
  void Release() override;

  std::string name, portrait, content;
  bool canCancel = false;
};
struct SimpleDialogResultArgs : IDialogData {
  int choice = 0;  // -1: none
};
