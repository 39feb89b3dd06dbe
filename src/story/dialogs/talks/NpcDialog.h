#pragma once
#include "story/dialogs/talks/ComplexDialog.h"

struct TableSceneNpc;

// A talk with somebody of the scene. Beside the answers of its first cell there are the player's tasks with them, and
// those of the opener. Who has no talk of their own says one line.
class NpcDialog : public ComplexDialog {
 protected:
  Cell CreateDialogCell(int dialogId, bool isFirst) override;
  std::shared_ptr<ComplexDialogResultArgs> MakeResult() const override;
  void DoSetData() override;
  void DoOpen() override;
  void DoClose() override;
  void DoForceClose() override;

 private:
  Cell CreateDefaultCell(bool isFirst) const;
  void AddTaskDialogOptionsForNpc(ComplexDialogCellData& cell) const;
  void SendEnd();

  const TableSceneNpc* npcRow = nullptr;
  std::optional<int> startedDialogId;  // while others know that the talk goes on
};

// A talk to whose first answers the opener adds some.
class DynOptionDialog : public ComplexDialog {
 protected:
  Cell CreateDialogCell(int dialogId, bool isFirst) override;
};

// With a trader of the open sea.
class SeaAreaShopDialog : public ComplexDialog {};
