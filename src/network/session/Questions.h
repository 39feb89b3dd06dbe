#pragma once
#include "network/session/Outcome.h"

class Errand;

// Who awaits which reply, and the one request that holds the player back.
class Questions {
 public:
  static constexpr double patience = 15;  // seconds

  // The player waits until that reply, instead of any other. Its outcome comes also when they go on before.
  std::shared_ptr<const Outcome> Ask(Message request, int replyId);
  bool Hold(Message request);         // until any message; refused while the player waits
  void Note(const Message& request);  // nobody waits, but what was pressed for it rests until the reply

  std::shared_ptr<Errand> ErrandOf(int replyId, const Message& reply) const;  // the press that has led to it
  void Answer(int replyId, const Message& reply);
  void StandIn(int replyId);  // something else came in place of the reply
  void Refuse(int replyId);
  void LoseLine();
  bool AreOpen() const { return isHolding || !awaited.empty(); }

  // Those who have waited for too long. Gives the request that has held the player back until now.
  Message GiveUp(bool isConnected);
  Message TryAgain();  // what was given up last, unless its reply has come since

  std::function<void()> onGoOn;  // the player

 private:
  struct Question;
  using Awaited = std::unordered_multimap<int, std::shared_ptr<Question>>;

  void HoldUntil(Message request, std::vector<int> replyIds);
  void GoOn();
  void Count(int replyId);
  void End(int replyId, const Message& reply);
  bool IsLate(const Message& reply) const;
  void ForgetUnanswered();

  bool isHolding = false;
  double heldSince = 0;
  Message held, unanswered;
  std::vector<int> heldFor, stillHeldFor, unansweredFor;  // ids of replies
  Awaited awaited;                                        // by the reply's id
  std::vector<std::pair<double, Message>> givenUp;        // requests without a reply, and since when
};
