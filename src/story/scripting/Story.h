#pragma once
#include "base/Hold.h"
#include "base/Object.h"
#include "story/scripting/StoryCell.h"
#include "story/scripting/StoryCondition.h"
#include "story/scripting/StoryRecords.h"

enum class StoryMsgId { StoryBegin, StoryEnd, StoryBeforeRelease, AllFinished };

class Story;

// What `On_StoryMsg` tells.
struct StoryMessage {
  const Story* m_story = nullptr;  // none for `AllFinished`
  StoryMsgId m_story_msg = StoryMsgId::AllFinished;
};

// Waits for its conditions, and then runs its commands side by side until all have finished.
class Story : public Object {
 public:
  using Cells = std::vector<std::shared_ptr<StoryCell>>;
  using Conditions = std::vector<std::shared_ptr<StoryCondition>>;

  const StorySettings settings;
  const std::string& StoryID() const { return settings.eventId; }

  Story(StorySettings settings, Cells cells, Conditions conditions);
  void RegisterStoryConfigId(int id);
  void Prepare();
  void Update(float seconds);
  void Release();

  bool IsConditionReached() const;
  bool IsStoryOver() const { return cells.empty(); }

 private:
  void Await();
  void OnConditionReached(StoryCondition& reached);
  void End();
  void TakeControl();
  void GiveControlBack();
  void Tell(StoryMsgId what) const;

  const Cells cellTemplate;
  const Conditions conditionTemplate;
  Cells cells;            // those that have not finished
  Conditions conditions;  // those that have not been met
  bool isRunning = false;
  Hold player;  // while they are not to steer
};

// The stories of one document, in its order.
class StoryCollection {
 public:
  explicit StoryCollection(std::vector<std::shared_ptr<Story>> stories) : storyList(std::move(stories)) {}
  void Prepare();
  void Update(float seconds);
  void Clear();
  bool HasStoryFinished() const { return storyList.empty(); }

 private:
  std::vector<std::shared_ptr<Story>> storyList;
};
