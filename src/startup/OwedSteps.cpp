#include "base/Log.h"
#include "framework/core/ClientStep.h"

using enum ClientStep::Slot;

// The steps of classes that do not exist yet. Whoever writes one enters its slot there, and takes the line out here.
static const ClientStep owed[] = {
    {InitShaders, [] { NOT_BUILT("ShaderLoadHelper::InitConfig"); }},
    {UnInitShaders, [] { NOT_BUILT("ShaderLoadHelper::UnInit"); }},
    {ResetCameraGesture, [] { NOT_BUILT("CameraGuster::ResetToFollowCameraImmeditaly"); }},
    {ClearViewItemTasks, [] { NOT_BUILT("ViewItemTaskManager::Clear"); }},
    {RegisterGameTime, [] { NOT_BUILT("GameTimeManager::Register"); }},
    {UnRegisterGameTime, [] { NOT_BUILT("GameTimeManager::UnRegister"); }},
    {CloseDialog, [] { NOT_BUILT("closing the DialogManager's open dialog"); }},
    {CheckChatFiles, [] { NOT_BUILT("ChatFileManager::CheckChatFiles"); }},
    {ResetChatFiles, [] { NOT_BUILT("ChatFileManager::Reset"); }},
    {ClearUnionFormations, [] { NOT_BUILT("UFFormationData::ClearData"); }},
    {ClearHelpFriendPath, [] { NOT_BUILT("the BountyHuntManager's AutoPathHelpFriendState::ClearState"); }},
    {RearmLadderWarWinner, [] { NOT_BUILT("setting UILadderWarWinnerPage::FirstOpenLadderWarWinner"); }},
    {ResetShipScene, [] { NOT_BUILT("ShipSceneCtrl::Reset, if there is one"); }},
    {UnloadDriftBottleScene, [] { NOT_BUILT("DriftBottleBasePage::UnloadSceneForce"); }},
};
