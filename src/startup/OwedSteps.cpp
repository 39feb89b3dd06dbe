#include "base/Log.h"
#include "framework/core/ClientStep.h"
#include "framework/switches/ModuleEntrance.h"
#include "network/modules/NetModuleManager.h"
#include "scene/objects/ShipShow.h"

using enum ClientStep::Slot;

// The steps, modules and entrances of classes that do not exist yet. Whoever writes one enters it there, and takes the
// line out here.
static const ClientStep owed[] = {
    {RegisterSeaArea, [] { NOT_BUILT("SeaAreaNet::SceneRegister"); }},
    {UnRegisterSeaArea, [] { NOT_BUILT("SeaAreaNet::SceneUnregister"); }},
};

// Pages enter themselves, as ever. Of those that lie over scenes these are missing, so that their scenes stay bare:
// "SeaAreaPage" and "SeaAreaIslandPage".

static const ShipShow owedShipShow{
    [](KraShipObj&, const msg::SCUseSkill&) { NOT_BUILT("ActorAskills"); },
    [](KraShipObj&) { NOT_BUILT("ActorABuffs"); },
};

static const NetModule owedNetModules[] = {
    {NetModule::AutoChess, [] { NOT_BUILT("AutoChessManager"); }, nullptr},
    {NetModule::SeaArea, [] { NOT_BUILT("SeaAreaManager"); }, nullptr},
};

static const ModuleEntrance owedEntrances[] = {
    {"AutoChess", [](const ModuleArguments&) { NOT_BUILT("the way to AutoChess"); }},
    {"UnionSLGMainPage", [](const ModuleArguments&) { NOT_BUILT("the way to UnionSLGMainPage"); }},
    {"TuskraidersMainPage", [](const ModuleArguments&) { NOT_BUILT("the way to TuskraidersMainPage"); }},
};
