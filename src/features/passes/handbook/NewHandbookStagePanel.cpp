/*
 * Draws one stage of a Handbook that belongs to the page, with its reward, arrows, lock and tasks.
 * Open, the arrows and the page's own calls all end in Refresh, which reads the book anew. The
 * page must therefore change the book first and refresh afterwards, and the book must outlive its
 * use here.
 */
#include "features/passes/handbook/NewHandbookStagePanel.h"

#include "base/Parse.h"
#include "queries/HandbookBlo.h"
#include "tables/TableTextBlo.h"

static Class<NewHandbookStagePanel> newHandbookStagePanelEntry{"NewHandbookStagePanel"};

void NewHandbookStagePanel::Open(const Handbook& shown) {
  handbook = &shown;
  curStageIndex = shown.LastStageInView();
  Refresh();
}

void NewHandbookStagePanel::SwitchStage(int number) {
  if (!handbook || !handbook->StageOf(number)) return;
  curStageIndex = number;
  Refresh();
}

void NewHandbookStagePanel::Refresh() {
  const auto* stage = handbook ? handbook->StageOf(curStageIndex) : nullptr;
  // An empty book gives stage 0, for which there is no record, and the panel hides.
  node.SetActive(stage);
  if (!stage) return;
  stageIndexText = T("LivenessPhase", curStageIndex);
  if (const auto* row = HandbookBlo::GetStageConf(stage->stage)) {
    stageIcon = row->icon;
    stageNameText = std::string(row->stageName);
    stageReward = CommonMethod::ParseItemBase(row->stageReward);
  }
  marks = handbook->StageReward(curStageIndex);
  stageLeftArrow.SetActive(curStageIndex > 1);
  // The way forward ends at the first stage with something left to do: if that is 3, the arrow
  // shows on 2 and not on 3.
  stageRightArrow.SetActive(curStageIndex < handbook->LastStageInView());
  ShowLock(*stage);
  tasks = handbook->StageTasks(curStageIndex);
}

// What opens each kind of lock stands in the table as "1,Finish the stage before;2,Reach level 30".
static std::map<int, std::string> ConditionTexts(std::string_view written) {
  std::map<int, std::string> texts;
  for (const std::string_view entry : text::Split(written, ";")) {
    const size_t comma = entry.find(',');
    // Only the first comma divides, so the text may hold more of them, but no semicolon. Entries
    // without a comma are skipped.
    if (comma != entry.npos) texts[text::ParseOr(entry.substr(0, comma), 0)] = entry.substr(comma + 1);
  }
  return texts;
}

void NewHandbookStagePanel::ShowLock(const msg::NauticalManualStage& stage) {
  const bool isOpen = stage.isUnlock == 1;
  lockMaskObj.SetActive(!isOpen);
  taskRoot.SetActive(isOpen);
  const auto texts =
      ConditionTexts(FieldOr(HandbookBlo::GetStageConf(stage.stage), &TableNauticalManualStage::unlockCondDesc, ""));
  // A copy, so that the stage keeps its full list. Kinds without a text are dropped, because at()
  // below throws for a missing key.
  auto told = stage.unlocks;
  std::erase_if(told, [&](const auto& unlock) { return !texts.contains(unlock->unlockType); });
  conditionPrefab.Show(told, [&](ExploreResultConditionItem& line, const auto& unlock) {
    line.SetConditionTxt(texts.at(unlock->unlockType));
    line.SetState(unlock->isUnlock == 1);
  });
}
