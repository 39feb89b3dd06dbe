/*
 * Adds answers to talks that their tables do not hold: those of the opener and, for an NPC, the
 * player's tasks. The base class makes the cell, and the overrides here extend it when it is the
 * first line. npcRow has to be found by DoSetData before a cell is made or a start is sent, since
 * both read it unchecked. startedDialogId pairs each start that was sent with one end.
 */
#include "story/dialogs/talks/NpcDialog.h"

#include "engine/templates/Class.h"
#include "queries/TableSceneBlo.h"
#include "story/dialogs/DialogHelper.h"
#include "tables/TableTextBlo.h"

static Class<NpcDialog> npcDialogEntry{"NpcDialog"};
static Class<DynOptionDialog> dynOptionDialogEntry{"DynOptionDialog"};
static Class<SeaAreaShopDialog> seaAreaShopDialogEntry{"SeaAreaShopDialog"};

// Each runs what the opener gave for it, and leads back to the cell before.
template <class Name>
static void AddChoices(ComplexDialogCellData& cell, const DialogChoices& added, Name nameOf) {
  // Choices and callbacks are read by the same index, so both need an entry for every one below
  // Count().
  for (size_t i = 0; i < added.Count(); ++i) {
    cell.optionDatas.push_back({.objName = nameOf(i), .text = added.choices[i], .clickCallback = added.callbacks[i]});
  }
}

// The row that the talk was opened with may only lead on to its first line.
static bool IsFirstLine(int dialogId, const ComplexDialogOpenArgs& args) {
  // The opener's id goes through PreProcessDialog before it is compared, because the first cell
  // may carry the id that comes out of it.
  return dialogId == ComplexDialogCellData::PreProcessDialog(args.dialogId);
}

void NpcDialog::DoSetData() {
  const auto* args = ArgsAs<NpcDialogOpenArgs>();
  npcRow = args ? TableSceneBlo::GetTableSceneNpc(args->npcId) : nullptr;
  if (!npcRow) Close();
}

void NpcDialog::DoOpen() {
  const auto* args = ArgsAs<NpcDialogOpenArgs>();
  const int dialogId = args->dialogId;
  ComplexDialog::DoOpen();
  if (State() != DialogState::Opening) return;  // it had nothing to say
  // Kept so that SendEnd names the same dialog as the start, however far the talk has moved on.
  startedDialogId = dialogId;
  DialogHelper::SendNpcDialogStart(npcRow->id, dialogId);
}

void NpcDialog::DoClose() {
  ComplexDialog::DoClose();
  SendEnd();
}

void NpcDialog::DoForceClose() {
  ComplexDialog::DoForceClose();
  SendEnd();
}

void NpcDialog::SendEnd() {
  // The id is taken out as it is read. A forced close after a normal one therefore sends no second
  // end, and a talk that never started sends none.
  if (const auto dialogId = std::exchange(startedDialogId, {})) DialogHelper::SendNpcDialogEnd(npcRow->id, *dialogId);
}

std::shared_ptr<ComplexDialogResultArgs> NpcDialog::MakeResult() const {
  return std::make_shared<NpcDialogResultArgs>();
}

NpcDialog::Cell NpcDialog::CreateDialogCell(int dialogId, bool isFirst) {
  // Without a dialog id the NPC says its default line, to which only the tasks are added and not
  // the opener's choices.
  if (dialogId == DialogConstDefine::DIALOG_NEXT_DIALOGID_NONE) return CreateDefaultCell(isFirst);
  const auto* args = ArgsAs<NpcDialogOpenArgs>();
  const Cell cell = args ? ComplexDialog::CreateDialogCell(dialogId, isFirst) : nullptr;
  if (!cell) return nullptr;
  if (IsFirstLine(dialogId, *args)) {
    AddTaskDialogOptionsForNpc(*cell);
    AddChoices(*cell, *args, [&](size_t i) { return "Choice[Union]-" + args->choices[i]; });
  }
  cell->disableSkip = true;
  return cell;
}

NpcDialog::Cell NpcDialog::CreateDefaultCell(bool isFirst) const {
  auto cell = std::make_shared<ComplexDialogCellData>();
  cell->isFirst = isFirst;
  cell->title = npcRow->dialogTitle.empty() ? npcRow->name : npcRow->dialogTitle;
  cell->content = TableTextBlo::TransferText(npcRow->defaultDialog);
  cell->disableSkip = cell->hideUI = true;
  AddTaskDialogOptionsForNpc(*cell);
  return cell;
}

DynOptionDialog::Cell DynOptionDialog::CreateDialogCell(int dialogId, bool isFirst) {
  const auto* args = ArgsAs<DynOptionDialogArgs>();
  const Cell cell = args ? ComplexDialog::CreateDialogCell(dialogId, isFirst) : nullptr;
  if (!cell) return nullptr;
  if (IsFirstLine(dialogId, *args)) {
    // For dialog 12 and two choices the names are "Choice[Option]-12-0" and "Choice[Option]-12-1".
    AddChoices(*cell, *args, [&](size_t i) { return fmt::format("Choice[Option]-{}-{}", dialogId, i); });
  }
  cell->disableSkip = true;
  return cell;
}
