#pragma once
#include <string>

// Keeps the player out of what has not been downloaded yet, where the fast download was chosen, and offers the rest.
struct ProgressiveDownloadGate {
  static bool IsSceneAllowed(std::string sceneAssetPath);
  static void NotifyBlocked(const std::string& sceneAssetPath);
  static void ResetPrompt();
  static void RequestFullDownload();  // from the next start-up on
};
