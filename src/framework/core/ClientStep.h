#pragma once
#include <source_location>

// A feature's part in one of the client's large changes: into and out of the world, into a battle, over a lost
// connection, back to the login. The changes say in which order the slots take their turn; a feature enters itself in
// its source file:
//   static const ClientStep step{ClientStep::ResetChatFiles, &ChatFileManager::Reset};
struct ClientStep {
  enum Slot {
    // The login has its tables, and then its player.
    InitShaders,
    InitDressingRoom,
    CheckChatFiles,
    RequestFashions,

    // The World stage begins or ends.
    ClearViewItemTasks,
    RestCamera,
    RegisterGameTime,
    UnRegisterGameTime,

    // A scene is entered: before its load, after it, with its pages, and once the player is in.
    RegisterSeaArea,
    LeaveUnionFight,
    ResetWarChess,
    CreateSceneAreas,
    LoadSceneEvents,
    LoadEmojiBundle,
    InitChatItemPool,
    CheckArrestState,
    StartAutoMatch,
    ResumeTaskProcessing,
    RefreshTownRunMaps,
    GoToRescue,
    ReconnectBot,
    RejoinUnionFight,
    ResetUnionFightCamera,

    // A scene ends.
    DestroySceneEvents,
    UnRegisterSeaArea,

    // A battle begins.
    StopTeamMatch,
    ClearAutoCompleteTask,
    CloseDialog,
    StopPlots,

    // The connection is new, or the client goes back to the login.
    UnloadDriftBottleScene,
    ResetCameraGesture,
    ResetCameraModel,
    ResetShipScene,
    UnInitShaders,
    ResetChatFiles,
    UnloadLadderFightVS,
    ClearHelpFriendPath,
    ClearUnionFormations,
    RearmLadderWarWinner,
  };

  ClientStep(Slot slot, void (*action)(), std::source_location place = std::source_location::current());
  static void Run(Slot slot);  // what throws is logged, and so is a slot that nobody has entered
};
