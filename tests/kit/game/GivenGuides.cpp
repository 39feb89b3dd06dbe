/*
 * Makes the guide manager under the main canvas of the running Online test, and on request starts
 * a one-step guide in it.
 */
#include "kit/game/GivenGuides.h"

#include "features/guide/GuideManagerBase.h"
#include "features/guide/TableGuideBlo.h"
#include "kit/game/Online.h"
#include "kit/GivenRows.h"
#include "tables/TableGuideStepEnvironment.h"
#include "tables/TableGuideStepExtra.h"
#include "ui/widgets/Spawn.h"

void GivenGuides() {
  Node* made = Spawn("restobundle/Managers/GuideManager", *Find("/GameMain/Canvas"));
  // A handle is kept, not the bare pointer, since the node may be gone before the end.
  Online::Current().atEnd.push_back([manager = Handle(made)] { DestroyNow(manager); });
  Online::Current().Frames(1);
}

void GivenRunningGuide() {
  GivenGuides();
  // The rows hang together by guide 1, tag 1 and the environment "any", and they must be there
  // before Initialize.
  GivenRows(tableGuideDao, {{.guideId = 1}});
  GivenRows(tableGuideStepDao, {{.tag = 1, .guideId = 1, .stepId = 1}});
  GivenRows(tableGuideStepExtraDao, {{.tag = 1, .envPrefabId = "any", .type = "WaitForFlagChange", .param = "Wait"}});
  GivenRows(tableGuideStepEnvironmentDao, {{.EnvPrefabId = "any", .EnvType = "AnyEnvironment"}});
  GuideManagerBase::Initialize([] {});
  Online::Current().Frames(2);
  GuideManagerBase::StartGuide(1);
  ASSERT_TRUE(GuideManagerBase::Running());
}
