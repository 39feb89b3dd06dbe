#pragma once

// A feature's part in one of the client's large changes: into and out of the world, into a battle, over a lost
// connection, back to the login. The changes say in which order the slots take their turn; a feature enters itself in
// its source file, and one that keeps nothing needs no entry:
//   static const ClientStep step{ClientStep::ResetChatFiles, &ChatFileManager::Reset};
struct ClientStep {
  enum Slot {
    // The login has its tables, and then its player.
    InitShaders,       // ShaderLoadHelper::InitConfig
    InitDressingRoom,  // DressingRoomData::InitData
    CheckChatFiles,    // ChatFileManager::CheckChatFiles
    RequestFashions,   // DressingRoomData::RequestFashionInfo, without waiting

    // The World stage begins or ends.
    ClearViewItemTasks,  // ViewItemTaskManager::Clear
    RestCamera,          // CameraController::RestCamera
    RegisterGameTime,    // GameTimeManager::Register
    UnRegisterGameTime,  // GameTimeManager::UnRegister

    // A battle begins.
    StopTeamMatch,          // TeamTools::TeamStopMatch
    ClearAutoCompleteTask,  // TaskAutomationManager::ClearAutoCompleteTask
    CloseDialog,            // the open one of the DialogManager
    StopPlots,              // PlotManager::UnloadAllPreloadedPlots and StopCurrentPlotSequence, if it is initialised

    // The connection is new, or the client goes back to the login.
    UnloadDriftBottleScene,  // DriftBottleBasePage::UnloadSceneForce
    ResetCameras,            // CameraGuster::ResetToFollowCameraImmeditaly, then the default ControlCameraModel
    ResetShipScene,          // ShipSceneCtrl::Reset, if there is one
    UnInitShaders,           // ShaderLoadHelper::UnInit
    ResetChatFiles,          // ChatFileManager::Reset
    UnloadLadderFightVS,     // LadderFightVS::UnLoad
    ClearHelpFriendPath,     // the BountyHuntManager's AutoPathHelpFriendState::ClearState
    ClearUnionFormations,    // UFFormationData::ClearData
    RearmLadderWarWinner,    // UILadderWarWinnerPage::FirstOpenLadderWarWinner
  };

  ClientStep(Slot slot, void (*action)());
  static void Run(Slot slot);  // what throws is logged
};
