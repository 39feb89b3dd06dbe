/*
 * Feeds arbitrary bytes to the readers of level and story documents, starting from the game's own
 * scene files.
 */
#include "engine/device/Files.h"
#include "fuzz/FuzzedReader.h"
#include "scene/level/config/ConfigElement.h"
#include "scene/level/config/LevelConfig.h"
#include "story/scripting/StoryConfig.h"

// The documents of scenes and their stories.
static FuzzedReader levels(
    [](std::string_view bytes) {
      (void)LevelConfig::Read(bytes);
      (void)StoryConfig::Read(bytes);
      (void)StoryConfig::ReadStoriesOfLevel(bytes);
    },
    [] {
      Samples documents;
      // The path is relative, so the program has to start where content lies; otherwise the
      // iterator throws.
      for (const auto& file : std::filesystem::directory_iterator("content/SceneConfig")) {
        documents.push_back(ReadFile(file.path()).value_or(""));
      }
      return documents;
    });
