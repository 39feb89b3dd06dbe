#pragma once
#include "features/chat/voice/VoicePlugin.h"
#include "framework/core/Singleton_Enjin.h"

// Lets voice clips play one after the other. Whoever plays them says by `isTaskFinish` that one is over.
class VoicePlay : public Singleton_Enjin<VoicePlay> {
 public:
  using Clip = VoicePlugin::PlayCallbakcData;
  static constexpr size_t maxNum = 30;  // that may wait before the oldest is dropped

  void PlayRecord(const std::string& fileID, VoicePlugin::PlayDelegate playDelegate, int timeNap, Any objData,
                  bool stopCurrent);
  const Clip* PlayingCallbackData() const { return playTaskQue.empty() ? nullptr : &playTaskQue.front(); }
  bool PlayTaskQueueContain(std::string_view fileId) const;

  bool isStop = false, isTaskFinish = false;

 private:
  void OnFrame() override;
  void Finish();

  std::deque<Clip> playQue, playTaskQue;  // those that have yet to begin, and those that have yet to end
};
