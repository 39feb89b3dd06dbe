#include "story/StoryManager.h"

#include "scene/level/hazards/RSBuffManager.h"
#include "story/scripting/Story.h"

void StoryManager::LoadStory(std::shared_ptr<StoryCollection> stories) {
  isInStory = false;
  collections.push_back(stories);
  stories->Prepare();
}

void StoryManager::Update(float seconds) {
  RSBuffManager::Instance().Update();
  for (const auto& stories : std::vector(collections)) {  // one of them may end the scene
    if (!state) return;
    stories->Update(seconds);
    if (stories->HasStoryFinished()) std::erase(collections, stories);
  }
}

void StoryManager::Clear() {
  state = false;
  for (const auto& stories : std::exchange(collections, {})) stories->Clear();
  isInStory = ShowLoadingAllTime = false;
}
