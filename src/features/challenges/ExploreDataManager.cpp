#include "features/challenges/ExploreDataManager.h"

#include "protocol/hero.h"

static const LoginDataEntry<ExploreDataManager> exploreDataEntry;

void ExploreDataManager::SendCSGetCommonFormation() {
  Ask(msg::CSGetCommonFormation{.formationType = {formationType}});
}
