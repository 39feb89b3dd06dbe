#include "base/Log.h"
#include "framework/switches/ModuleEntrance.h"
#include "network/modules/NetModuleManager.h"

// The modules and entrances of classes that do not exist yet. Whoever writes one enters it there, and takes the
// line out here.
static const NetModule owedNetModules[] = {
    {NetModule::AutoChess, [] { NOT_BUILT("AutoChessManager"); }, nullptr},
};

static const ModuleEntrance owedEntrances[] = {
    {"AutoChess", [](const ModuleArguments&) { NOT_BUILT("the way to AutoChess"); }},
    {"UnionSLGMainPage", [](const ModuleArguments&) { NOT_BUILT("the way to UnionSLGMainPage"); }},
    {"TuskraidersMainPage", [](const ModuleArguments&) { NOT_BUILT("the way to TuskraidersMainPage"); }},
};
