/*
 * Loads one sound through AudioTool and turns its answer into the event's state. Loading and
 * unloading both raise lastLoad, so an answer to an older load no longer matches and is dropped.
 */
#include "assets/load_events/AudioLoadEvent.h"

#include "assets/load_events/LoadTools.h"
#include "framework/audio/AudioTool.h"

void AudioLoadEvent::Load0() {
  LoadTool().AddTask(Path(), AssetType::Audio);
  loadPathCache.push_back(Path());
  const auto done = [me = Handle(this), load = ++lastLoad](const std::string&, bool succeeded) {
    if (!me || me->lastLoad != load) return;
    me->LoadTool().CompleteTask(me->Path());
    me->loadResult = succeeded ? LoadEventState::Loaded : LoadEventState::Error;
  };
  AudioTool::Instance().LoadAudioEffect(Path(), done, -1);
}

void AudioLoadEvent::Unload0() {
  ++lastLoad;
  // The answer that would have completed the task is now ignored.
  if (loadResult == LoadEventState::Loading) LoadTool().CompleteTask(Path());
  AudioTool::Instance().UnloadAudio(Path());
  LoadTool().RemoveTask(Path());
}
