#pragma once
#include "base/Any.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/chat/voice/VoiceFileUtility.h"

class VoicePlay;

// Voice messages: where their clips lie, and which of them plays next. Recording and playing itself would be done by a
// plug-in of the device; none is built in.
class VoicePlugin {
 public:
  static VoicePlugin& GetInstance();
  VoicePlugin();

  // A finished recording, or a message that carries one.
  struct CallbackData {
    ChatType type = ChatType::None;
    int64_t id = 0;                   // the contact of a private chat
    std::string fileId{}, content{};  // `content`: the words that were understood
    int timeNap = 0;                  // seconds
    int fileSize = 0;
  };

  enum class PlayCallbackState { Download_Start, Download_End, Play_Start, Play_End };
  using PlayDelegate = Callback<void(const Any& data, PlayCallbackState state)>;
  struct PlayCallbakcData {
    std::string fileId{};
    ChatType chatType = ChatType::None;
    int timeNap = 0;
    Any data{};  // of whoever plays it
    PlayDelegate playDelegate{};
  };

  bool IsRecording() const { return isRecording; }

  VoicePlay& voicePlay;
  VoiceFileUtility fileUtility;
  ChatType talkType = ChatType::None;  // where the recording goes
  bool isRecording = false;
};
