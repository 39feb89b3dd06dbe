/*
 * Turns rows of TableDialog and their options into the cells that a talk shows, and finds the row
 * to show behind rows that merely branch. PreProcessDialog walks from row to row by way of NextOf
 * until it meets one that is not a branch; FromTable copies a row, its actors and its open answers
 * into a new cell and does not follow branches itself. Both judge conditions through Passes, where
 * an outcome that is not known at once counts neither as met nor as failed.
 */
#include "story/dialogs/talks/ComplexDialogCell.h"

#include "base/EnumIgnoringCase.h"
#include "base/Text.h"
#include "framework/switches/CommonConditionManager.h"
#include "queries/TableDialogBlo.h"
#include "scene/SceneNames.h"
#include "story/dialogs/DialogHelper.h"
#include "story/dialogs/DialogUtils.h"
#include "tables/TableTextBlo.h"

namespace {
enum class DialogBootstrapMode { AndMode, OrMode };

std::string Worded(std::string_view text) { return CommonMethod::ConvertSpecialName(TableTextBlo::TransferText(text)); }

// None where it cannot be told at once: talks do not wait for it.
std::optional<bool> Passes(std::string_view condition) {
  // A missing check and one still running both give nullopt, which equals neither true nor false
  // when the callers compare it.
  const auto check = CommonConditionManager::Instance().CheckCondition(condition);
  return check && check->IsCompleted() ? std::optional(check->IsPass()) : std::nullopt;
}

struct ActorColumns {
  int TableDialog::* type;
  std::string_view TableDialog::* name;
  float TableDialog::*x, TableDialog::*y, TableDialog::*angle, TableDialog::*scale;
};
#define ACTOR_COLUMNS(n)                                                         \
  {&TableDialog::actorType##n, &TableDialog::actor##n, &TableDialog::offsetX##n, \
   &TableDialog::offsetY##n,   &TableDialog::angle##n, &TableDialog::scale##n}
// Slots count from 0 and columns from 1: slot 0 reads actorType1 and actor1, slot 4 reads actor5.
// The same slot numbers are looked up in focusActors and talkerActors, so the order here must
// stay.
constexpr ActorColumns actorColumns[] = {ACTOR_COLUMNS(1), ACTOR_COLUMNS(2), ACTOR_COLUMNS(3), ACTOR_COLUMNS(4),
                                         ACTOR_COLUMNS(5)};
#undef ACTOR_COLUMNS

std::optional<ComplexDialogActorData> ActorOf(const TableDialog& row, int slot) {
  const ActorColumns& columns = actorColumns[slot];
  if ((row.*columns.name).empty()) return {};
  const auto parts = text::Split(row.*columns.name, ":");  // "100101:L" enters from the left
  ComplexDialogActorData actor{.index = slot,
                               .isFocused = std::ranges::count(row.focusActors, slot) > 0,
                               .isTalker = std::ranges::count(row.talkerActors, slot) > 0,
                               .type = static_cast<DialogActorType>(row.*columns.type),
                               .name = std::string(parts[0]),
                               .offset = {row.*columns.x, row.*columns.y},
                               .angle = row.*columns.angle,
                               .scale = row.*columns.scale};
  // A side that cannot be read leaves startPos at its default, so the actor still appears.
  if (parts.size() > 1) {
    actor.startPos = text::ParseIgnoringCase<DialogActorStartPosition>(parts[1]).value_or(actor.startPos);
  }
  actor.defaultFaceAnimName = DialogUtils::GetDefaultFaceAnimName(actor.type, actor.name);
  return actor;
}

ComplexDialogCellOptionData OptionOf(const TableDialogOption& row) {
  return {.objName = fmt::format("Choice[Option]-{}-{}", row.dialogId, row.optionId),
          .optionId = row.optionId,
          .text = Worded(row.text),
          .nextDialogId = row.nextDialogId,
          .clickEvent = std::string(row.clickEvent),
          .clickEventArgs = std::string(row.clickEventArgs)};
}

// Without options the row's own nextDialogId counts; with them it is ignored, and 0 comes back if
// no option fits.
int NextOf(const TableDialog& row) {
  const auto options = TableDialogBlo::GetTableDialogOptionsByDialogId(row.dialogId);
  if (options.empty()) return row.nextDialogId;
  // OrMode takes the first option whose condition passes, AndMode the first whose condition fails,
  // and an option without a condition fits both. If three conditions come out as true, false,
  // true, OrMode follows the first option and AndMode the second.
  const bool wanted = static_cast<DialogBootstrapMode>(row.bootstrapMode) == DialogBootstrapMode::OrMode;
  const auto* met = Find(options, [&](const TableDialogOption& option) {
    return option.condition.empty() || Passes(option.condition) == wanted;
  });
  return met ? met->nextDialogId : 0;
}
}

std::shared_ptr<ComplexDialogCellData> ComplexDialogCellData::FromTable(int dialogId, bool isFirst) {
  const auto* row = TableDialogBlo::GetTableDialogById(dialogId);
  if (!row) return nullptr;
  auto cell = std::make_shared<ComplexDialogCellData>();
  cell->isFirst = isFirst;
  cell->dialogId = dialogId;
  cell->nextDialogId = row->nextDialogId;
  cell->title = Worded(row->title);
  cell->content = Worded(row->content);
  cell->bg = row->bg;
  cell->canCancel = row->canCancel;
  cell->clearStack = row->isSubDialog == 0;
  cell->hideUI = row->hideUI;
  cell->hidePlayer = row->hidePlayer;
  cell->hideOtherPlayer = row->hideOtherPlayer;
  cell->hideNpc = row->hideNpc;
  cell->clickInterval = row->clickInterval;
  cell->openEvent = row->openEvent;
  cell->openEventArgs = row->openEventArgs;
  cell->closeEvent = row->closeEvent;
  cell->closeEventArgs = row->closeEventArgs;
  cell->cameraArgs = row->cameraArgs;
  cell->actorArgs = row->actorArgs;
  cell->effectArgs = row->effectArgs;
  cell->bgm = row->bgm;
  cell->audio = row->audio;
  // With nobody listed the stage focuses all actors instead of none.
  cell->enableSetActorFocus = !row->focusActors.empty();
  for (size_t slot = 0; slot < slots; ++slot) cell->actorDatas[slot] = ActorOf(*row, static_cast<int>(slot));
  for (const auto* option : TableDialogBlo::GetTableDialogOptionsByDialogId(dialogId)) {
    // An answer whose condition fails or is still undecided is left out for good, since the
    // options are read just once per cell.
    if (option->condition.empty() || Passes(option->condition) == true) cell->optionDatas.push_back(OptionOf(*option));
  }
  return cell;
}

int ComplexDialogCellData::PreProcessDialog(int dialogId) {
  std::set<int> passed;
  // Each id may be visited once. Where 10 leads to 11 and 11 back to 10, the second insert of 10
  // fails and the loop ends.
  while (passed.insert(dialogId).second) {
    const auto* row = TableDialogBlo::GetTableDialogById(dialogId);
    if (!row) return 0;
    if (row->isBootstrap != 1) return dialogId;
    // A mode number that the enum does not name ends the walk, as NextOf would otherwise treat it
    // like AndMode.
    if (text::NameOf(static_cast<DialogBootstrapMode>(row->bootstrapMode)).empty()) return 0;
    dialogId = NextOf(*row);
  }
  return 0;  // they lead in a circle
}
