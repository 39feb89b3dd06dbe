/*
 * Shows the opener's words and answers, and turns a tap into the index that CreateResultArgs hands
 * on. Both tap handlers therefore set the choice before they call Close.
 */
#include "story/dialogs/SimpleDialog.h"

#include "engine/templates/Class.h"
#include "scene/SceneNames.h"
#include "story/dialogs/DialogHelper.h"

static Class<SimpleDialog> simpleDialogEntry{"SimpleDialog"};

DialogData SimpleDialog::CreateResultArgs() {
  auto result = std::make_shared<SimpleDialogResultArgs>();
  result->choice = choice;
  return result;
}

void SimpleDialog::DoSetData() {
  const auto* args = ArgsAs<SimpleDialogOpenArgs>();
  if (!args) return;
  nameLabel = CommonMethod::ConvertSpecialName(args->name);
  contentLabel = CommonMethod::ConvertSpecialName(args->content);
  choiceItemTemplate.Show(args->choices, [this](ComplexDialogChoiceItem& item, const std::string& words, int index) {
    item.SetData(index, CommonMethod::ConvertSpecialName(words), {this, &SimpleDialog::HandleChoiceItemClick});
    item.node.SetName(fmt::format("Choice[Index]-{}", index));
  });
  DialogHelper::AdjustSelectionScrollView(choicesScrollView, maxDisplayChoiceItemCount);
}

// A tap beside the answers closes only a dialog that can be cancelled, and then counts as no
// choice.
void SimpleDialog::OnClickDialog() {
  const auto* args = ArgsAs<SimpleDialogOpenArgs>();
  if (!args || !args->canCancel) return;
  choice = DialogConstDefine::DIALOG_CHOICE_INDEX_NONE;
  Close();
}

void SimpleDialog::HandleChoiceItemClick(ComplexDialogChoiceItem* sender) {
  const auto* args = ArgsAs<SimpleDialogOpenArgs>();
  if (sender) choice = sender->Index();
  // An answer without a callback just closes the dialog.
  const auto* callback = args && sender ? At(args->callbacks, choice) : nullptr;
  // The callback is copied, so it outlives its list should that be emptied while it runs.
  if (callback) Guarded(node.Name(), [run = *callback] { run(); });
  Close();
}
