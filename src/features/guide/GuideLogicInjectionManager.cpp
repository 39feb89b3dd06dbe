#include "features/guide/GuideLogicInjectionManager.h"

#include "base/Clock.h"
#include "features/guide/GuideManagerBase.h"
#include "features/guide/GuideMaskQx.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/guide/TableGuideBlo.h"
#include "features/team/TeamTools.h"

static constexpr int biographyGuide = 20, copyGuide = 23;

static bool IsExplaining(GuideLogicInjectionType type) {
  if (type == GuideLogicInjectionType::kBiographyBattleResultChecker)
    return !GuideManagerBase::IsGuideComplete(biographyGuide);
  if (!GuideManagerBase::Running()) return true;
  const auto* guides = GuideManagerBase::Instance();
  const bool isFirstStep = !guides->CurStep() || guides->CurStep()->stepId == 1;
  return guides->CurTableGuide()->guideId == copyGuide && isFirstStep;
}

static bool IsMaskUp() { return GuideManagerBase::GuideMask() && GuideManagerBase::GuideMask()->node.ActiveInTree(); }

// A guide that does not begin, or has nothing to say before the scene is back, must not keep the player from the
// rewards.
static Routine WaitForGuide(GuideLogicInjectionType type, const char* flag, Callback<void()> goOn) {
  constexpr float patience = 3;
  for (float idle = 0; idle < patience && IsExplaining(type);) {
    const bool isGuided = GuideManagerBase::Running() && (IsMaskUp() || !GuideManagerBase::WaitsForFight());
    idle = isGuided ? 0 : idle + TheClock().unscaledDelta;
    co_await NextFrame();
  }
  QxGuideFlagManager::Instance().SetFlagValue(flag, false, false);
  goOn();
}

void GuideLogicInjectionManager::Injecte(GuideLogicInjectionType type, Callback<void()> goOn) {
  const bool isCopy = type == GuideLogicInjectionType::kCopyBattleResultChecker;
  const char* flag = isCopy ? "WinPlotReviewCopy" : "WinBiography";
  const bool isDue = QxGuideFlagManager::Instance().GetFlagValue(flag) && !TeamTools::PlayerIsInTeam() &&
                     !GuideManagerBase::IsGuideComplete(isCopy ? copyGuide : biographyGuide);
  if (isDue) {
    CoroutineManager::Instance().Run(WaitForGuide(type, flag, std::move(goOn)));
  } else {
    goOn();
  }
}
