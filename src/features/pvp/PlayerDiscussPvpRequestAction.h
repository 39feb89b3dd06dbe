#pragma once
#include <string>

#include "base/Handle.h"
#include "framework/actions/IQueueAction.h"

class MessageBoxWindow;

// Asks the player whether they accept a duel. A question that has waited too long behind another is not asked any more.
class PlayerDiscussPvpRequestAction : public Object, public IQueueAction {
 public:
  PlayerDiscussPvpRequestAction(int64_t playerId, std::string nickName, float seconds);
  int64_t GetPlayerId() const { return playerId; }

  bool CanTick() const override { return true; }
  bool IsFinished() const override { return isFinished || (!window && SecondsLeft() <= 0); }  // the box counts itself
  void Start() override;
  void Abort() override { CloseBox(); }
  void UnInit() override { CloseBox(); }

 private:
  float SecondsLeft() const;
  void Answer(int choice);
  void CloseBox();  // an open question is refused

  const int64_t playerId;
  const std::string nickName;
  const double deadLine;
  Handle<MessageBoxWindow> window;
  bool isFinished = false;
};
