#include "features/war_chess/guide/WCGuideManager.h"

#include "engine/templates/Class.h"

static Class<WCGuideManager> wcGuideManagerEntry{"WCGuideManager"};

void WCGuideManager::StartGuide() { NOT_BUILT("the lesson of the first copy"); }
void WCGuideManager::OnNextStep() {}
