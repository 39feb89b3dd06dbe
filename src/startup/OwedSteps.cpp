#include "base/Log.h"
#include "framework/switches/ModuleEntrance.h"

// The entrances of classes that do not exist yet. Whoever writes one enters it there, and takes the line out
// here.
static const ModuleEntrance owedEntrances[] = {
    {"UnionSLGMainPage", [](const ModuleArguments&) { NOT_BUILT("the way to UnionSLGMainPage"); }},
    {"TuskraidersMainPage", [](const ModuleArguments&) { NOT_BUILT("the way to TuskraidersMainPage"); }},
};
