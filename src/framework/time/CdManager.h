#pragma once
#include "base/Callback.h"

enum class CDEnum {
  None = -1,
  FriendSearch,
  GetGameSetting,
  CompleteTask,
  Noraml,
  ChannelChatWorld,
  ChannelChatGuild,
  ChannelChatTeam,
  ChannelChatCurrent,
  AutoChess,
  SeekHelp
};

// Cool-downs in real seconds. A page that is closed and opened again finds its own still running.
class CdManager {
 public:
  static CdManager& Instance();

  void Start(CDEnum cdEnum, float cd, Callback<void()> action = {});
  void UpdateAction(CDEnum cdEnum, Callback<void()> action);  // of one that is known
  void Update(float delta);

  bool GetCdOut(CDEnum cdEnum) const;
  int GetRemainCD(CDEnum cdEnum) const;  // whole seconds, rounded up

  void Reset();  // calls nobody

 private:
  struct CDPair {
    CDEnum key;
    float left = 0;
    bool out = false;
    Callback<void()> action;
  };
  std::vector<CDPair> cdPairs;

  const CDPair* Find(CDEnum cdEnum) const;
  CDPair* Find(CDEnum cdEnum) { return const_cast<CDPair*>(std::as_const(*this).Find(cdEnum)); }
};
