/*
 * Brings the game into the state that a guide step needs before it begins: a given page in front,
 * a given talk open, or nothing in particular. FindGuideEnvironment turns a table row into a
 * routine and fills in the parameter with which the caller then awaits it. GoToPage looks at the
 * pages anew every frame, so it copes with pages that open or close meanwhile.
 */
#include "features/guide/GuideManagerBase.h"
#include "features/guide/GuideMaskQx.h"
#include "features/guide/GuideSteps.h"
#include "story/dialogs/DialogManager.h"
#include "tables/TableGuideStepEnvironment.h"
#include "ui/pages/PageManager.h"

bool IsTalkOpen(int npcId, int dialogId) {
  const DialogBase* dialog = DialogManager::Exists() ? DialogManager::Instance().CurrentModalDialog() : nullptr;
  const auto* talk = dialog ? dialog->ArgsAs<NpcDialogOpenArgs>() : nullptr;
  return talk && talk->npcId == npcId && talk->dialogId == dialogId;
}

// Closes what lies over the page, or opens it from the lowest one: once, as a page may refuse to open, and tell why.
static Routine GoToPage(GuideStep& step, std::string expected) {
  auto& pages = PageManager::Instance();
  bool isAsked = false;
  step.Cover();
  for (; expected != "AnyPage" && !step.TickTime(); step.Cover()) {
    if (const Page* current = pages.CurrentPage()) {
      const std::string name = current->Name(), lowest = pages.LowestPage();
      if (name == expected) break;
      if (GuideManagerBase::WaitsForFight()) {
        // A fight makes the earlier request void, so the page may be asked for once more after it.
        isAsked = false;
      } else if (!lowest.empty() && name != lowest) {
        // With A lowest and C over B, a wish for B closes C alone; a wish for D closes C, then B,
        // and opens D from A.
        ClosePage(name);
      } else if (!std::exchange(isAsked, true)) {
        OpenPage(expected);
      }
    }
    co_await NextFrame();
  }
}

static Routine WaitForTalk(GuideStep& /*step*/, std::string parameter) {
  const auto parts = text::Split(parameter, "|");
  const int npcId = text::ParseOr(parts[0], 0), dialogId = parts.size() > 1 ? text::ParseOr(parts[1], 0) : 0;
  // TickTime is not called here, so this wait has no time limit of its own.
  co_await Until([=] { return IsTalkOpen(npcId, dialogId); });
}

static Routine GoOn(GuideStep& /*step*/, std::string /*parameter*/) { co_return; }

GuideEnvironment FindGuideEnvironment(std::string_view name, std::string& parameter) {
  static constexpr std::pair<std::string_view, GuideEnvironment> kinds[] = {
      {"FromPage", GoToPage}, {"ChatWithNPC", WaitForTalk}, {"AnyEnvironment", GoOn}};
  const TableGuideStepEnvironment* row = tableGuideStepEnvironmentDao.GetById(name);
  if (!row) return nullptr;
  parameter = row->Param;
  const auto* kind = std::ranges::find(kinds, row->EnvType, &std::pair<std::string_view, GuideEnvironment>::first);
  return kind == std::end(kinds) ? nullptr : kind->second;
}
