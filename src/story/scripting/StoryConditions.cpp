/*
 * Defines the conditions that stories wait for and picks one by the type of its record. The simple
 * ones compare a single event with their record and report on the first match. Others gather state
 * over several events, as a flag, a set or a count, and clear it in Listen, so a repeated story
 * starts its wait from nothing. A last group connects to no event at all.
 */
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "story/Events.h"
#include "story/scripting/SceneEvtFactory.h"
#include "story/scripting/Story.h"
#include "story/scripting/StoryHelper.h"

namespace {
// Met by an event, once a function finds in it what the record names.
template <auto Event, auto IsMet, class = decltype(IsMet)>
class HeardCondition;
// Takes the types of the record and of the event's arguments from the signature of IsMet, so
// another condition of this sort needs just a function and an alias. HasScanned, for one, gives
// OnUnitBeScanningData as Record and two strings as Told, and OnTold then takes those two strings.
template <auto Event, auto IsMet, class Record, class... Told>
class HeardCondition<Event, IsMet, bool (*)(const Record&, Told...)> : public StoryCondition {
 public:
  using Data = Record;
  explicit HeardCondition(const Record& data) : data(data) {}

 private:
  void Listen() override { On(Event, &HeardCondition::OnTold); }
  void OnTold(Told... told) {
    if (IsMet(data, told...)) Report();
  }
  const Record data;
};

// What no event tells of: a story that needs it never begins.
template <class Record>
class UnheardCondition : public StoryCondition {
 public:
  using Data = Record;
  explicit UnheardCondition(const Record&) {}

 private:
  void Listen() override {}
};

bool IsInArea(const OnAreaTriggerConditionData& data, const TriggerMsg& told) {
  return told.triggerName == data.areaId && told.msgId == data.eventType &&
         StoryHelper::IsTarget(told.triggee, data.unitName);
}
bool HasEnded(const OnSceneEventConditionData& data, const StoryMessage& told) {
  // The kind of message is compared first, because AllFinished comes with a null story.
  return told.m_story_msg == StoryMsgId::StoryEnd && told.m_story->StoryID() == data.eventId;
}
bool HasTriggered(const OnTriggerMsgConditionData& data, const TriggerMsg& told) {
  return told.triggerName == data.triggerName && told.msgId == data.triggerEvent;
}
bool HasNoticed(const OnHoldRoleConditionData& data, const std::string& id) { return id == data.objectId; }
bool HasCaught(const OnCatchRoleConditionData& data, const std::string& id) { return id == data.objectId; }
// An empty id matches nothing, not even a record whose own storyId is empty.
bool IsCalled(const OnGameTriggerEventData& data, const std::string& id) { return !id.empty() && id == data.storyId; }
bool IsClicked(const OnUnitClickConditionData& data, const std::string& id) { return id == data.unitName; }
bool HasScanned(const OnUnitBeScanningData& data, const std::string& scanner, const std::string& scanned) {
  return scanner == data.scanningObjectId && scanned == data.beScanningObjectId;
}

using namespace CommonEvent;
using OnStoryAreaEvent = HeardCondition<On_TriggerMsg, &IsInArea>;
using OnStoryEvent = HeardCondition<On_StoryMsg, &HasEnded>;
using OnTriggerEvent = HeardCondition<On_TriggerMsg, &HasTriggered>;
using OnHoldRoleEvent = HeardCondition<On_HoldRole, &HasNoticed>;
using OnCatchRoleEvent = HeardCondition<On_CacheRole, &HasCaught>;
using OnGameTriggerEvent = HeardCondition<On_GameTriggerStory, &IsCalled>;
using OnUnitClickEvent = HeardCondition<On_ClickUnitObject, &IsClicked>;
using OnUnitBeScanningEvent = HeardCondition<On_ScanningUnitTrigger, &HasScanned>;

using OnActionOver = UnheardCondition<OnActionConditionData>;
using OnEffectEvent = UnheardCondition<OnEffectConditionData>;
using OnWndMessage = UnheardCondition<OnWndMsgConditionData>;
using OnTaskTriggerEvent = UnheardCondition<OnTaskTriggerEventData>;

// Its object is gone, and the level stands again after the fight.
class OnUnitDeadEvent : public StoryCondition {
 public:
  using Data = OnUnitDeadConditonData;
  explicit OnUnitDeadEvent(const Data& data) : data(data) {}

 private:
  void Listen() override {
    isGone = false;
    On(On_UnitDataDelate, &OnUnitDeadEvent::OnGone);
    On(On_MainRaid_SceneInit, &OnUnitDeadEvent::OnLevelStands);
  }
  // Once set, the flag outlasts the loss of other objects: if the awaited one goes first and
  // another follows, it is still true when the level stands.
  void OnGone(const std::string& id) { isGone |= id == data.deadUnitObjectId; }
  void OnLevelStands() {
    // A level that is set up before the object is gone changes nothing; the condition goes on
    // listening.
    if (isGone) Report();
  }
  const Data data;
  bool isGone = false;
};

// All of them are in the area at the same time.
class OnStoryAreaMutilEvent : public StoryCondition {
 public:
  using Data = OnAreaTriggerMutliConditionData;
  explicit OnStoryAreaMutilEvent(const Data& data) : data(data) {}

 private:
  void Listen() override {
    inside.clear();
    On(On_TriggerMsg, &OnStoryAreaMutilEvent::OnTold);
  }
  void OnTold(const TriggerMsg& told) {
    const bool enters = told.msgId == TriggerMsgId::Enter;
    // Messages other than Enter and Exit are dropped here, or the loop below would take them for
    // leaving.
    if (told.triggerName != data.areaId || (!enters && told.msgId != TriggerMsgId::Exit)) return;
    for (const std::string& name : data.unitName) {
      if (!StoryHelper::IsTarget(told.triggee, name)) continue;
      if (enters) {
        inside.insert(name);
      } else {
        inside.erase(name);
      }
    }
    // The set ignores a second entry under the same name, so its size counts the different names
    // now inside. With two names, one entering, leaving and entering again gives 1, 0, 1, and the
    // report comes only when the other joins it. The names in the record have to differ, or the
    // sizes could not become equal.
    if (inside.size() == data.unitName.size()) Report();
  }
  const Data data;
  std::set<std::string> inside;
};

// Met when its target has been scanned a given number of times, whoever did the scanning.
class OnUnitScanningNumsEvent : public StoryCondition {
 public:
  using Data = OnUnitScanningNumsData;
  explicit OnUnitScanningNumsEvent(const Data& data) : data(data) {}

 private:
  void Listen() override {
    beScannedNum = 0;
    On(On_ScanningUnitTrigger, &OnUnitScanningNumsEvent::OnScanned);
  }
  void OnScanned(const std::string& /*scanner*/, const std::string& scanned) {
    // The count rises only for the target and is compared after it rises: with beScanningNums at
    // 3, the third scan reports. A number below 1 is never reached, as the first comparison is
    // already with 1.
    if (scanned == data.targetObjectId && ++beScannedNum == data.beScanningNums) Report();
  }
  const Data data;
  int beScannedNum = 0;
};

// Tries the classes in turn and stops at the first whose Data is the type that the variant holds;
// the result is null if none fits. The Data types differ from class to class, so the order of the
// list does not affect the choice.
template <class... Condition>
std::shared_ptr<StoryCondition> MakeConditionOf(const ConditionData& record) {
  std::shared_ptr<StoryCondition> condition;
  // The empty tag lets the class be deduced from an ordinary argument, which keeps the call in the
  // fold short.
  const auto make = [&]<class One>(std::type_identity<One>) {
    const auto* own = std::get_if<typename One::Data>(&record);
    if (own) condition = std::make_shared<One>(*own);
    return own != nullptr;
  };
  (make(std::type_identity<Condition>()) || ...);
  return condition;
}
}

std::shared_ptr<StoryCondition> SceneEvtFactory::CreateSceneEvtCondition(const ConditionData& data) {
  return MakeConditionOf<OnActionOver, OnStoryAreaEvent, OnEffectEvent, OnWndMessage, OnStoryEvent, OnTriggerEvent,
                         OnUnitDeadEvent, OnHoldRoleEvent, OnCatchRoleEvent, OnGameTriggerEvent, OnUnitClickEvent,
                         OnStoryAreaMutilEvent, OnUnitScanningNumsEvent, OnUnitBeScanningEvent, OnTaskTriggerEvent>(
      data);
}
